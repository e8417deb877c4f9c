namespace Mirevale.Hud;

[NotBuilt]
public class PauseScreen : Component;
