namespace Mirevale.Hud;

[NotBuilt]
public class GameUI : Component
{
    public static GameUI Inst;

    public void Init() => Inst = this;

    public void InitInGame()
    {
    }

    public void Show(bool show)
    {
    }

    public void Tick()
    {
    }

    public void DisposeOnGameEnd()
    {
    }
}
