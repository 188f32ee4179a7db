/** The route that a signed-in user starts at, as the one entry of a reset stack. */
export function roleHome(userType: string | undefined, tab?: string) {
  const isDistributor = userType === 'DISTRIBUTOR' || userType === 'PLANT';
  return isDistributor
    ? { name: 'distributor', params: { screen: tab ?? 'distributor/station' } }
    : { name: 'owner', params: { screen: tab ?? 'owner/overview' } };
}
