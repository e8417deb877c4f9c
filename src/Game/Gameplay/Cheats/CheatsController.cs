namespace Mirevale.Gameplay.Cheats;

/// <summary>The cheats of the running level.</summary>
[NotBuilt]
public class CheatsController : Component
{
    static readonly CheatsData EmptyCheats = CheatsData.CreateClearNoCheats();

    readonly List<SController> _figures = [];

    public static CheatsController? Inst;

    /// <summary>What is in force: all neutral unless the player switched his cheats on. A level that the command line names stands before the save is read.</summary>
    public static CheatsData Current => Game.DataController?.GetCheats() is { Enabled: true } cheats ? cheats : EmptyCheats;

    public void Init() => Inst = this;

    /// <summary>Draws a box in this frame, if the player looks at hit boxes.</summary>
    public void AddEspBounds(Box bounds, Color color)
    {
    }

    /// <summary>The player and his friends are green.</summary>
    protected override void OnFrame()
    {
        if (!Current.Hitboxes)
            return;
        Scenes.All(_figures);
        foreach (SController figure in _figures)
            AddEspBounds(figure.CurrentLimbsHolder.GetBounds(), figure.IsAlly || figure.IsPlayer ? new(0, 1, 0) : new(1, 0, 0));
    }
}
