using Mirevale.Economy.Inbox;
using Mirevale.Menus.Socials;
using Mirevale.Online.Api;
using Mirevale.Online.Profiles;
using Mirevale.Services.Links;
using Mirevale.Ui.Screens.Notifications;
using static Tolvar.Shared.ClaimReferrerResponse;

namespace Mirevale.Online.SignIn;

/// <summary>Asks new players who invited them, and rewards both players.</summary>
public partial class EnterReferrerScreen : FigureScreen<EnterReferrerScreenData>
{
    public Label TitleText;
    public MButton ConfirmButton;
    public AccountPanelController ReferrerAccount;   // semi-transparent until a friend has been found

    readonly TextValidator_Strict _referrerIdValidator = new();
    readonly PlayerProperty _accountPlayerProperty = new();

    readonly PlayerModel _placeholderReferrerPlayer = new()
    {
        Id = (int)SharedUtils.DecodeBase36ToId("ID"),
        Role = RoleType.Player,
        Progress = new(),
        Profile = new() { Icon = "default", BgIcon = "default" },
    };

    public override void Init()
    {
        base.Init();
        _placeholderReferrerPlayer.Username = MFormat.Localize("Referrer.Friend");
        _accountPlayerProperty.OnPlayerChanged += (_, friend) => DrawFriend(friend!);
        ReferrerAccount.Init(_accountPlayerProperty);
        ReferrerAccount.Container.Button.OnClickEvent += Field.Input.EndEditing;
        Field.Init(Validate, ValidateOnServer);
        Field.Input.Changed += text => Field.Input.Text = text.TrimStart('#');   // copied player IDs start with #
        Field.State.OnChanged += (_, state) => ResetFriend(state);
        ConfirmButton.OnClickEvent += () => ClaimReward().Forget();
    }

    public override void OnShow()
    {
        base.OnShow();
        string bonus = SocialsManager.GetInviteCoinsRichText();
        TitleText.Text = MFormat.Localize("EnterReferrer.Title_1", bonus.Color(Color.White));
        ConfirmButton.Text!.Text = $"{MFormat.Localize("RefCodeButtonClaim")} {bonus}";
        _accountPlayerProperty.SetPlayer(_placeholderReferrerPlayer);
        PrefillCode().Forget();
    }

    public override void OnHide()
    {
        base.OnHide();
        if (!Game.IsChangingScene)
            Data.OnClose?.Invoke();
    }

    /// <summary>Fills in the code if the player came through an invitation link.</summary>
    async Task PrefillCode()
    {
        string linkParameter = await InstallReferrer.TryGetReferrerParam();
        if (IsOpen && linkParameter != "" && Field.Text == "")
            Field.Input.Text = linkParameter.Replace(GameCommon.FullRefCodeParam, "");
    }

    string Validate(string code) =>
        MFormat.TextValidationConstraint(_referrerIdValidator.Validate(code, new() { MinLength = 1, MaxLength = int.MaxValue, NameOfTheThing = MFormat.Localize("InviteCode") }));

    async Task<string> ValidateOnServer(string code)
    {
        CheckReferrerResponse? response = (await Network.ApiClient!.CheckReferrer(new() { ReferrerCode = code })).Value;
        if (response == null)
            return MFormat.Localize("Error.RequestFailed");
        if (response.Type != Outcome.Success)
            return GetErrorText(response.Type, code);
        if (code == Field.Text)
            _accountPlayerProperty.SetPlayer(response.ReferrerPlayer);
        return "";
    }

    void ResetFriend(ValidatedField.Status state)
    {
        if (state != ValidatedField.Status.Ok)
            _accountPlayerProperty.SetPlayer(_placeholderReferrerPlayer);
    }

    /// <summary>Claims the reward, which the server sends to the inbox.</summary>
    async Task ClaimReward()
    {
        string code = Field.Text;
        ClaimReferrerResponse? response;
        using (OverlayUI.inst.ShowBusy("ClaimingRewards"))
            response = (await Network.ApiClient!.ClaimReferrer(new() { ReferrerCode = code })).Value;
        if (!IsOpen)
            return;
        if (response?.Type != Outcome.Success)
        {
            MessageScreen.Error(MFormat.Localize("RefError", GetErrorText(response?.Type ?? Outcome.UnknownError, code)));
            return;
        }
        InboxManager.Inst.FetchRewards().Forget();
        UINotificationManager.inst.Create(MFormat.Localize("Referrer.Claimed"), Color.White, "Default");
        Hide();
    }

    static string GetErrorText(Outcome outcome, string code) => MFormat.Localize($"RefError.{outcome}", RichText.Escape(code));

    [GeneratedTextKeys("RefError.")]
    static IEnumerable<string> ErrorNames => Enum.GetNames<Outcome>().Skip(1);
}
