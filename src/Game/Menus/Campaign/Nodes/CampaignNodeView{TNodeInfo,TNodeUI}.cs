using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.Nodes;

public abstract class CampaignNodeView<TNodeInfo, TNodeUI> : CampaignNodeView where TNodeInfo : CampaignNodeInfo where TNodeUI : CampaignNodeUI
{
    const float CurrentScale = 1.2f, ShowTime = 0.2f, ScaleSpeed = 10;
    const float ForkPulseRate = 1.5f;   // flashes per second, for paths the player can choose
    const double ChoicePulseRate = 0.5;   // pulses per second, for signs the player can choose

    public Template UiTemplate;
    public TNodeInfo Info;

    float _targetScale = 1, _scale;

    public override CampaignNodeInfo InfoBase => Info;

    public override Vector2 SignPosition => UI.Root.Object.ToWorld(UI.Root.Rect.Center);

    protected TNodeUI UI { get; private set; }

    public override void Init(CampaignView view)
    {
        base.Init(view);
        RunData.OnNodeChanged += CurrentRun_OnStepChanged;
        _log.Debug($"Init NodeView {Object.Name}");
        _scale = _targetScale;
        UI = UiTemplate.Create<TNodeUI>(view.WorldUI.Root.Object);
        UI.Get<UiRect>()!.Shift = view.WorldUI.Root.Object.ToLocal(Object.Position);
        UI.OnClickEvent += OnClick;
        OnInit();
    }

    public override void Dispose()
    {
        RunData.OnNodeChanged -= CurrentRun_OnStepChanged;
        UI.Object.Destroy();
    }

    public override void Tick()
    {
        _targetScale = GetTargetScale();
        if (InfoBase.ChildNodes.Count > 1)
            DrawFork();
        _scale += (_targetScale - _scale) * Math.Clamp(Clock.RealDelta * ScaleSpeed, 0, 1);
        UI.Root.Object.Scale = new(_scale);
    }

    /// <summary>Shows or hides the sign by scaling it. While the sign is visible, its size also depends on <see cref="GetTargetScale"/>.</summary>
    public override void ShowUI(bool show, bool instant)
    {
        Tween.Complete(UI.Object);
        Vector2 finalScale = new(show ? 1 : 0);
        if (instant)
            UI.Object.Scale = finalScale;
        else
            UI.Object.TweenScale(finalScale, ShowTime).With(Common.ScaleCurve).Delay(show ? ShowDelay : 0).InRealTime();
    }

    protected virtual void OnInit() => OnStepChanged(Data, Data.State.Value, Data.State.Value);

    protected override void OnStepChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        bool isPassive = next == CampaignNodeState.None;
        _log.Debug($"OnStepChanged {step.Id} {InfoBase.Id} {prev} -> {next} (Passive: {isPassive})");
        UI.CompletedGroup.Active = next == CampaignNodeState.Completed && !CampaignView.CampaignData!.Completed;
        if (prev == CampaignNodeState.CanChoose)
            UI.Object.Scale = Vector2.One;
        (Common.ActiveGroup.Active, Common.PassiveGroup.Active) = (!isPassive, isPassive);
    }

    public override void Shake()
    {
        Tween.Complete(UI.Root.Object);
        UI.Root.Object.PunchScale(new(0.1f), 0.15f).InRealTime();
    }

    /// <summary>Handles a click on the sign. Ignores clicks just after the sign appears, because choosing a route is final and players may still be clicking from the previous level.</summary>
    void OnClick()
    {
        if (Data.State.Value == CampaignNodeState.CanChoose ? CampaignView.UI.ForkPanel.Active : CampaignView.UI.CanPressStep)
            Press();
    }

    void CurrentRun_OnStepChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        if (step == Data)
            OnStepChanged(step, prev, next);
    }

    float GetTargetScale() => Data.State.Value switch
    {
        CampaignNodeState.CanChoose => UI.ChooseAnimationCurve.Evaluate(RunData.CanPlay ? (float)(Clock.Now * ChoicePulseRate % 1) : 0),
        CampaignNodeState.Current => CurrentScale,
        _ => 1,
    };

    /// <summary>Flashes the paths while the player can choose one.</summary>
    void DrawFork()
    {
        bool isOpen = Data.State.Value == CampaignNodeState.Completed && CanChooseAll();
        float pulse = isOpen ? 0.5f + 0.5f * (float)Math.Sin(Clock.Now % 1e3 * Math.Tau * ForkPulseRate) : 0;
        foreach (CampaignMapPath path in OutPaths)
        {
            path.IsOpen = isOpen;
            path.SetColor(Color.Lerp(path.BackgroundColor, Color.White, pulse));
        }
    }

    bool CanChooseAll()
    {
        foreach (CampaignMapPath path in OutPaths)
            if (path.TargetNode?.Data.State.Value != CampaignNodeState.CanChoose)
                return false;
        return true;
    }
}
