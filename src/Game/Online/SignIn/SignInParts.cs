using Mirevale.Hud;

namespace Mirevale.Online.SignIn;

/// <summary>Builds what the ways to sign in have in common.</summary>
static class SignInParts
{
    /// <summary>The hero looks over its upper edge.</summary>
    public static SceneObject Card(float width, string title, params Element[] body) => UiKit.PeekingCard(width, PeekingPortrait.Build("happy"), UiKit.Title(title), body);

    /// <summary>Says something beside the rest, and takes no room while there is nothing to say.</summary>
    public static Label Aside()
    {
        Label text = UiKit.Body().Centered();
        text.Color = Palette.Muted;
        return text;
    }
}
