using Mirevale.Hud;
using Mirevale.Hud.Stages;

namespace Mirevale.Gameplay.Stages;

/// <summary>A stage with its own control screen, shown while the player is on it.</summary>
public abstract class StageController<TSelf, TScreen> : StageController
    where TSelf : StageController<TSelf, TScreen>
    where TScreen : StageControlScreen<TSelf>
{
    readonly EngineLogger _log = new("StageController");

    /// <summary>The control screen, or null while the player isn't on the stage.</summary>
    public TScreen? Screen { get; private set; }

    protected override void OnStickAdded()
    {
        base.OnStickAdded();
        if (!Stick!.IsPlayer)
            return;
        if (StageControlScreen.GetTemplate(typeof(TSelf)) is not { } template)
        {
            _log.Error($"Can't find StageScreen template for Type '{typeof(TSelf).Name}'");
            return;
        }
        Screen = GameplayUI.inst.InstantiateControlScreen<TScreen>(template);
        Screen.Setup(this);
        Screen.Init();
        GameplayUI.inst.PushControlScreen(Screen);
    }

    protected override void OnStickRemoving()
    {
        base.OnStickRemoving();
        if (Screen == null)
            return;
        GameplayUI.inst.PopControlScreen(Screen, destroy: true);
        Screen = null;
    }
}
