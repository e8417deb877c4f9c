namespace Mirevale.Menus.Goals;

public class AchievementScreenData : IContainerData;
