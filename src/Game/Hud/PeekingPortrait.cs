using Mirevale.Menus.Preview;

namespace Mirevale.Hud;

/// <summary>The player's figure behind the upper edge of a card, in what it wears.</summary>
public class PeekingPortrait : Component
{
    /// <summary>Pixels of its picture for each of the screen's.</summary>
    const int Supersampling = 2;

    static readonly Vector2 FaceSize = new(360, 130);

    public Image Face;
    public string Clip;
    public string? Expression;

    OutfitStudio? _studio;

    /// <summary>"joy", "happy", "dazed" or "asleep". Joy throws up its arms, the others hold on to the edge.</summary>
    public static SceneObject Build(string mood)
    {
        bool isJoy = mood == "joy";
        var peeker = new PeekingPortrait { Face = new() { CatchesPointer = false }, Clip = isJoy ? "cheer" : "standing_idle", Expression = isJoy ? null : mood };
        Sprite moodSprite = HudParts.GetSprite(mood);
        return new("peeker")
        {
            UiRect.At(Anchor.Top, moodSprite.Size, new(0, FaceSize.Y)).Floating(), peeker,
            new SceneObject("face") { UiRect.At(Anchor.Top, FaceSize), peeker.Face },
            new SceneObject("signs") { new Image { Sprite = moodSprite, CatchesPointer = false } },
        };
    }

    protected override void OnEnabled()
    {
        _studio = OutfitStudio.OpenFace(Supersampling * (int)FaceSize.X, Supersampling * (int)FaceSize.Y, Clip, Expression);
        Face.Texture = _studio.Picture;
    }

    protected override void OnDisabled() => _studio?.Object.Destroy();
}
