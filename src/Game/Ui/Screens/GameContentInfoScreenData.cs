namespace Mirevale.Ui.Screens;

public class GameContentInfoScreenData : IContainerData;
