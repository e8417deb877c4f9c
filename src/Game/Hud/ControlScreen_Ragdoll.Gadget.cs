using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay;
using Mirevale.Hud.Tutorial;
using Mirevale.Hud.Widgets;

namespace Mirevale.Hud;

/// <summary>The button of the player's gadget.</summary>
public partial class ControlScreen_Ragdoll
{
    const float FlashTime = 0.15f;

    /// <summary>In real seconds.</summary>
    const float HookHintDuration = 3;

    public GadgetButton GadgetButton;

    /// <summary>Seen until the jetpack on his back has pushed him: by itself it doesn't.</summary>
    public SceneObject JetpackHint;

    /// <summary>Seen while he holds on to an empty one, which bears him no longer and leaves him no hand for anything else.</summary>
    public SceneObject UngrabHint;

    /// <summary>Seen for a while after a shot with the hook that would have met nothing.</summary>
    public SceneObject HookHint;

    SpecialEquipmentHolder _gadgets;
    double _hookMissTime = double.NegativeInfinity;

    bool ShouldShowJetpackHint => _gadgets.LastUsedGadget.Exists() && _gadgets.LastUsedGadget is JetpackController { IsReadyToStart: true };

    public void DrawGadget() => GadgetButton.Draw(GameSystem.inst.GetPlayerGadget());

    void SetupGadget()
    {
        _gadgets = _stick.Get<SpecialEquipmentHolder>()!;
        this.Observe(_gadgets.UseCount, (_, count) => GadgetButton.SetUseCount(count));
        GadgetButton.Button.OnClickEvent += () => RunAfterTakeOff(UseGadget);
    }

    void UseGadget()
    {
        bool isHanging = _stick.physicsController.isHanging, hasMissed = !_gadgets.Activate(GameSystem.inst.GetPlayerGadget()) && _gadgets.CanUse;
        _hookMissTime = hasMissed && !isHanging ? Clock.RealNow : double.NegativeInfinity;
        if (hasMissed)
            FlashError(isHanging ? UngrabButton : GadgetButton.Button);
        EventManager.instance.TriggerEvent(new TutorialEvent("PressGadgetButton"));
    }

    /// <summary>Whoever needs free hands has to let go first, and a hook needs something to bite.</summary>
    static void FlashError(MButton button)
    {
        Tween.Complete(button.Root.Object);
        button.Root.Object.PunchScale(new(0.2f), FlashTime);
        button.AnimateBackgroundColor(Palette.Crimson with { A = 0.5f }, FlashTime);
        UIMisc.Instance.PlayErrorSound();
    }
}
