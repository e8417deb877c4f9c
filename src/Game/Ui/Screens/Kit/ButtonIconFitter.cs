namespace Mirevale.Ui.Screens.Kit;

/// <summary>Buttons side by side show their icons where all their names have room beside them.</summary>
public class ButtonIconFitter : Component
{
    /// <summary>The icon, its gap and the ends of the button.</summary>
    const float IconAndPaddingWidth = 106;

    protected override void OnFrame()
    {
        float left = Get<UiRect>()!.Size.X;
        foreach (SceneObject button in Object.Children)
            left -= button.Active ? button.Get<MButton>()!.Text!.Width + IconAndPaddingWidth : 0;
        foreach (SceneObject button in Object.Children)
            button.Get<MButton>()!.EnableIcon(left >= 0);
    }
}
