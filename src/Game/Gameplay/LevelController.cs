namespace Mirevale.Gameplay;

[NotBuilt]
public class LevelController : Component;
