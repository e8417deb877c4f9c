using Mirevale.Online.Profiles;

namespace Mirevale.Online.SignIn;

public partial class EnterReferrerScreen
{
    [Screen(typeof(EnterReferrerScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new EnterReferrerScreen
        {
            TitleText = UiKit.Title(),
            CloseButton = UiKit.CloseButton("Referrer.Skip").Sized(170, 112),
            ConfirmButton = UiKit.MainButton("").Growing(),
            AccountCanvasGroup = new(),
        };
        screen.Field = ValidatedField.Build("InviteCode", screen.ConfirmButton);
        screen.Field.HintKey = "Referrer.Hint";
        ProfileIconController icon = ProfileIconController.Build(64);
        ProfileNameController name = ProfileNameController.Build();
        screen.ReferrerAccount = AccountPanelController.Build(UiKit.EntryButton([icon, name]), icon, name);
        screen.ReferrerAccount.Object.Add(screen.AccountCanvasGroup);
        return Build(screen, new("no overlay"), screen.TitleText, closeButton: null, [screen.Field, screen.Field.ErrorText, screen.ReferrerAccount], UiKit.Row(screen.CloseButton, screen.ConfirmButton));
    }
}
