using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Online.Profiles;

/// <summary>A button for choosing a profile icon or background.</summary>
public class ProfileIconOptionButton : CardOptionButton
{
    public override Type OptionType => typeof(ProfileIconDescription);

    protected override void OnDraw() => IconImage.Sprite = ((ProfileIconDescription)Option).Icon;

    [Template(SelectionScreen.ButtonsFolder + "/ProfileIcon")]
    static SceneObject BuildButton()
    {
        var option = new ProfileIconOptionButton { GridLayoutArgs = { Count = 4, PortraitCount = 4 } };
        Build(option, aspect: 0.7f);
        option.NameText.Object.Active = false;
        return option.Object;
    }
}
