namespace Mirevale.Hud;

public class PauseScreenData : IContainerData;
