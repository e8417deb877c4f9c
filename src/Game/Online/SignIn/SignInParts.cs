using Mirevale.Hud;

namespace Mirevale.Online.SignIn;

/// <summary>Creates the UI elements shared by the different ways to sign in.</summary>
static class SignInParts
{
    /// <summary>Creates a card with a figure peeking over its top edge.</summary>
    public static SceneObject BuildCard(float width, string title, params UiElement[] body) => UiKit.PeekingCard(width, PeekingPortrait.Build("happy"), UiKit.Title(title), body);

    /// <summary>Creates a muted label that takes up no space while it's empty.</summary>
    public static Label CreateNote()
    {
        Label label = UiKit.Body().Centered();
        label.Color = Palette.Muted;
        return label;
    }
}
