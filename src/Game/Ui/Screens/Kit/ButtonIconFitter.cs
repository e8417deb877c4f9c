namespace Mirevale.Ui.Screens.Kit;

/// <summary>Hides the icons in a row of buttons if they don't all fit next to the labels.</summary>
public class ButtonIconFitter : Component
{
    const float IconAndPaddingWidth = 106;   // a button's icon and padding, and the gaps after the icon and the button

    protected override void OnFrame()
    {
        float freeWidth = Get<UiRect>()!.Size.X;
        foreach (SceneObject button in Object.Children)
            freeWidth -= button.Active ? button.Get<MButton>()!.Text!.Width + IconAndPaddingWidth : 0;
        foreach (SceneObject button in Object.Children)
            button.Get<MButton>()!.EnableIcon(freeWidth >= 0);
    }
}
