namespace Mirevale.Menus.Leaderboard;

public class LeaderboardScreenData : IContainerData;
