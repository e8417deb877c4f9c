using Mirevale.Menus.Preview;

namespace Mirevale.Hud;

/// <summary>Shows the player's figure, in its current outfit, peeking over the top edge of a dialog.</summary>
public class PeekingPortrait : Component
{
    const int Supersampling = 2;   // rendered pixels per screen pixel, along each axis

    static readonly Vector2 FaceSize = new(360, 130);

    public Image Face;
    public Image Hands;   // behind their outlines, which belong to the mood's picture
    public string Clip;
    public string? Expression;

    OutfitStudio? _studio;

    /// <summary>Creates a portrait in one of four moods: "joy", "happy", "dazed" or "asleep". In "joy", the figure throws up its arms; otherwise, it holds on to the edge.</summary>
    public static SceneObject Build(string mood)
    {
        bool isJoyful = mood == "joy";
        var portrait = new PeekingPortrait { Face = new() { CatchesPointer = false }, Hands = new() { Sprite = HudParts.GetSprite("skin"), CatchesPointer = false }, Clip = isJoyful ? "cheer" : "standing_idle", Expression = isJoyful ? null : mood };
        Sprite moodSprite = HudParts.GetSprite(mood);
        return new("portrait")
        {
            UiRect.At(Anchor.Top, moodSprite.Size, new(0, FaceSize.Y)).Floating(), portrait,
            new SceneObject("face") { UiRect.At(Anchor.Top, FaceSize), portrait.Face },
            new SceneObject("hands", active: !isJoyful) { portrait.Hands },
            new SceneObject("mood") { new Image { Sprite = moodSprite, CatchesPointer = false } },
        };
    }

    protected override void OnEnabled()
    {
        _studio = OutfitStudio.OpenPortrait(Supersampling * (int)FaceSize.X, Supersampling * (int)FaceSize.Y, Clip, Expression);
        Face.Texture = _studio.Texture;
        Hands.Color = _studio.HandColor;
    }

    protected override void OnDisabled() => _studio?.Object.Destroy();
}
