using Mirevale.Online.Profiles;

namespace Mirevale.Online.SignIn;

public partial class EnterReferrerScreen
{
    [Screen(typeof(EnterReferrerScreenData))]
    static SceneObject Screen()
    {
        var screen = new EnterReferrerScreen
        {
            TitleText = Make.Title(),
            CloseButton = Make.CloseButton("Referrer.Skip").Sized(170, 112),
            ConfirmButton = Make.MainButton("").Growing(),
            AccountCanvasGroup = new(),
        };
        screen.Field = AskedField.Build("InviteCode", screen.ConfirmButton);
        screen.Field.HintKey = "Referrer.Hint";
        ProfileIconController face = ProfileIconController.Build(64);
        ProfileNameController name = ProfileNameController.Build();
        screen.ReferrerAccount = AccountPanelController.Build(Make.EntryButton([face, name]), face, name);
        screen.ReferrerAccount.Object.Add(screen.AccountCanvasGroup);
        return Build(screen, new("alone"), screen.TitleText, close: null, [screen.Field, screen.Field.ErrorText, screen.ReferrerAccount], Make.Row(screen.CloseButton, screen.ConfirmButton));
    }
}
