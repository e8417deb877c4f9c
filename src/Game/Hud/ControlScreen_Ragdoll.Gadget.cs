using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay;
using Mirevale.Hud.Tutorial;
using Mirevale.Hud.Widgets;

namespace Mirevale.Hud;

/// <summary>Handles the gadget button and its hints.</summary>
public partial class ControlScreen_Ragdoll
{
    const float FlashTime = 0.15f;   // seconds
    const float HookHintDuration = 3;   // seconds, real time

    public GadgetButton GadgetButton;

    /// <summary>Tells the player to steer, because the jetpack doesn't start on its own. Shown until they do.</summary>
    public SceneObject JetpackHint;

    /// <summary>Tells the player to let go of a used-up gadget, because the figure still has its hands full.</summary>
    public SceneObject UngrabHint;

    /// <summary>Shown briefly when the player uses the hook on the ground, or with nothing above to attach it to.</summary>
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

    /// <summary>Plays an error sound and flashes a button: either the one that doesn't work right now, or the one to press first.</summary>
    static void FlashError(MButton button)
    {
        Tween.Complete(button.Root.Object);
        button.Root.Object.PunchScale(new(0.2f), FlashTime);
        button.AnimateBackgroundColor(Palette.Crimson with { A = 0.5f }, FlashTime);
        UIMisc.Instance.PlayErrorSound();
    }
}
