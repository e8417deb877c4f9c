using Mirevale.Data.AssetRefs;
using Mirevale.Online.Api;
using Mirevale.Ui.Screens.Notifications;
using static Tolvar.Shared.ReportSubmitResponse;

namespace Mirevale.Online.Reporting;

/// <summary>Lets the player report a map or comment that breaks the rules.</summary>
public class ReportScreen : UIContainer<ReportScreenData>
{
    public MButton CloseButton, SendButton;
    public SceneObject Container;
    public TextField CommentInput;
    public Template ReasonTemplate;

    readonly Dictionary<ReportReason, ReportReasonDrawer> _drawers = [];

    /// <summary>The selected reasons, oldest first.</summary>
    public ReactiveList<ReportReason> Reasons { get; } = new();

    /// <summary>Opens the screen if the player is signed in. Otherwise, asks them to sign in first.</summary>
    public static void Open(ReportTargetType type, int id)
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("SubmitReports"))))
            ScreenManager.inst.Create(new ReportScreenData { TargetType = type, TargetId = $"{id}" });
    }

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        SendButton.OnClickEvent += () => SendReport().Forget();
        Reasons.OnChanged += _ => OnReasonsChanged();
    }

    public override void OnShow()
    {
        foreach (ReportReason reason in Enum.GetValues<ReportReason>())
        {
            var drawer = ReasonTemplate.Create<ReportReasonDrawer>(Container);
            drawer.Reason = reason;
            drawer.Text.Text = MFormat.Localize($"ReportReason.Name.{reason}");
            drawer.Button.OnClickEvent += () => ToggleReason(reason);
            _drawers.Add(reason, drawer);
        }
        OnReasonsChanged();
    }

    public override void OnHide()
    {
    }

    void ToggleReason(ReportReason reason)
    {
        if (Reasons.Contains(reason))
            Reasons.Remove(reason);
        else
            Reasons.Add(reason);
    }

    /// <summary>Updates the buttons. If too many reasons are selected, deselects the oldest one first.</summary>
    void OnReasonsChanged()
    {
        if (Reasons.Count > GameCommon.MaxReportReasons)
        {
            Reasons.RemoveAt(0);
            return;
        }
        SendButton.SetInteractiable(Reasons.Count > 0);
        foreach (ReportReasonDrawer drawer in _drawers.Values)
            drawer.Draw(Reasons.Contains(drawer.Reason));
    }

    async Task SendReport()
    {
        TextValidatorResult comment = new TextValidator_Relaxed().Validate(CommentInput.Text, new() { MinLength = 0, MaxLength = GameCommon.MaxCommentLength, AllowEmptyString = true, NameOfTheThing = MFormat.Localize("Comment") });
        if (comment.Result != TextValidateResultType.Success)
        {
            UINotificationManager.inst.Create(MFormat.TextValidationConstraint(comment), MAssets.Colors.TextNotificationRed, "Default");
            return;
        }
        Response<ReportSubmitResponse> response;
        using (OverlayUI.inst.ShowBusy("SendingToTheServer"))
            response = await Network.ApiClient!.ReportSubmit(new() { TargetType = Data.TargetType, TargetId = Data.TargetId, Reasons = [.. Reasons.List.Select(static reason => $"{reason}")], Comment = CommentInput.Text });
        if (response.Value is not { } report)
            MessageScreen.Error(MFormat.Localize("ReportSubmit.Failed"));
        else if (report.Type != Outcome.Success)
            MessageScreen.Error(MFormat.Localize($"ReportSubmit.Response.{report.Type}"));
        else
            MessageScreen.OK(MFormat.Localize("ReportTitle"), MFormat.Localize("ReportSubmited"));
        Hide();
    }

    [GeneratedTextKeys("ReportReason.Name.")]
    static IEnumerable<string> AllReasons => Enum.GetNames<ReportReason>();

    [GeneratedTextKeys("ReportSubmit.Response.")]
    static IEnumerable<string> ErrorNames => Enum.GetNames<Outcome>().Where(static name => name != nameof(Outcome.Success));

    [Screen(typeof(ReportScreenData))]
    static SceneObject BuildScreen()
    {
        const float width = 640, reasonWidth = 286, reasonHeight = 56;
        var screen = new ReportScreen
        {
            Layer = 1, Container = new("reasons") { new Grid { Cell = new(reasonWidth, reasonHeight), Spacing = new(12) } }, ReasonTemplate = new("Reason", ReportReasonDrawer.Build),
            CommentInput = UiKit.TextField("YourReportComment"), SendButton = UiKit.Button("Report.Send", Palette.Sun, "report"),
        };
        return UiKit.Window(screen, width, UiKit.Title("Report.Title"), screen.CloseButton = UiKit.CloseButton(), screen.Container, screen.CommentInput, screen.SendButton);
    }
}
