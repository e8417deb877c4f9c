namespace Mirevale.Progression.Levels;

[NotBuilt]
public class LevelManager
{
    public static LevelManager Inst;

    public void Init() => Inst = this;
}
