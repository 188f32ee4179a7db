/*
 * Translates English terms into German for calls whose lang header is "de" and returns them as
 * they came for other languages. The long text is split at "|" and at line breaks, then each piece
 * at "=", so these characters cannot appear inside a term, and a space at the start of a line
 * would become part of the key. Where a term occurs twice, the later pair wins. The result is one
 * lookup table, which the function made for a call reads on each use.
 */
import type { Call } from '../cloud';

/** What the cloud calls a device's values and records in German. All other languages get the English. */
const GERMAN: Record<string, string> = Object.fromEntries(
  `AC power=AC-Leistung|AC side=AC-Seite|Backup=Notstrom|Basic info=Basisdaten|Battery=Batterie|Battery cabinet=Batterieschrank
Battery charged=Batterie geladen|Battery current=Batteriestrom|Battery discharged=Batterie entladen|Battery power=Batterieleistung
Battery SN=Batterie-SN|Battery status=Batteriestatus|Battery temperature=Batterietemperatur|Battery type=Batterietyp
Battery voltage=Batteriespannung|BMS status=BMS-Status|Capacity=Kapazität|Charge current limit=Ladestromgrenze|Charged=Geladen|Charging=Laden
Charging power=Ladeleistung|Check code=Prüfcode|Communication=Kommunikation|Connected since=Verbunden seit|Current=Strom|Data logger=Datenlogger
Device name=Gerätename|Device type=Gerätetyp|Discharge current limit=Entladestromgrenze|Discharging=Entladen|Energy=Energie
Export limit=Einspeisebegrenzung|Feed-in=Einspeisung|Firmware version=Firmware-Version|Frequency=Frequenz|General mode=Eigenverbrauch
Generation=Erzeugung|Generation time=Erzeugungsdauer|Generation today=Erzeugung heute|Grid power=Netzleistung|Grid type=Netzform
Highest cell voltage=Höchste Zellspannung|Idle=Ruhend|Import=Netzbezug|Insulation resistance=Isolationswiderstand|Inverter=Wechselrichter
IP address=IP-Adresse|Load=Verbrauch|Lowest cell voltage=Niedrigste Zellspannung|Meter=Zähler|Meter power=Zählerleistung
Meter status=Zählerstatus|Meter type=Zählertyp|Model=Modell|Off=Aus|Off-grid=Inselbetrieb|On=Ein|On the grid=Netzbetrieb|Power=Leistung
PV power=PV-Leistung|PV side=PV-Seite|Rated power=Nennleistung|Signal strength=Signalstärke|Software version=Softwareversion
Sub-status=Unterstatus|Temperature=Temperatur|Time of use=Zeitplan|Total generation=Gesamterzeugung|Voltage=Spannung|Wi-Fi=WLAN
Highest cell voltage=Höchste Zellspannung|Lowest cell voltage=Niedrigste Zellspannung
Highest cell temperature=Höchste Zelltemperatur|Lowest cell temperature=Niedrigste Zelltemperatur
Work mode=Betriebsmodus|String current=Strangstrom|Battery charging=Batterie laden
Fast and eco=Schnell und Eco|Green=Grünes Laden|Scheduled=Geplant|Plug and charge=Beim Einstecken|Car is full=Auto ist voll
Stopped in the app=In der App beendet|End of the period=Ende des Zeitfensters|State=Zustand|Line voltage=Leiterspannung
Parameter setting=Parametereinstellung|Time-of-use plan=Zeitplan|Firmware upgrade=Firmware-Update
Germany=Deutschland|Sweden=Schweden|Poland=Polen|Denmark=Dänemark|Estonia=Estland|United Kingdom=Vereinigtes Königreich
The prices came late=Die Preise kamen verspätet|The exchange had not published them yet.=Die Börse hatte sie noch nicht veröffentlicht.
They were fetched again an hour later.=Sie wurden eine Stunde später erneut abgerufen.`
    .split(/[|\n]/)
    .map((pair) => pair.split('=')),
);

/**
 * Bound to the language of one call. For "Voltage L1" the lazy match stops before " L1", "Voltage"
 * becomes "Spannung", and the ending is kept: "Spannung L1". "PV power" has no such ending, so the
 * whole text is looked up. The ending allows one digit only, and a term that the table lacks stays
 * English instead of failing.
 */
export type Word = (english: string) => string;

/** A phase or a route after the name stays: "Voltage L1". */
export const wordsOf =
  ({ headers }: Call): Word =>
  (english) =>
    headers.lang === 'de' ? english.replace(/^.*?(?=( (L|PV)\d)?$)/, (name) => GERMAN[name] ?? name) : english;
