using Mirevale.Menus.Preview;

namespace Mirevale.Hud;

/// <summary>The player's figure behind the upper edge of a card, in what it wears.</summary>
public class Peeker : Component
{
    /// <summary>Pixels of its picture for each of the screen's.</summary>
    const int Sharpness = 2;

    static readonly Vector2 FaceSize = new(360, 130);

    public Image Face;
    public string Clip;
    public string? Look;

    OutfitStudio? _studio;

    /// <summary>"joy", "happy", "dazed" or "asleep". Joy throws up its arms, the others hold on to the edge.</summary>
    public static SceneObject Build(string mood)
    {
        bool isJoy = mood == "joy";
        var peeker = new Peeker { Face = new() { CatchesPointer = false }, Clip = isJoy ? "cheer" : "standing_idle", Look = isJoy ? null : mood };
        Sprite signs = HudParts.Picture(mood);
        return new("peeker")
        {
            UiRect.At(Anchor.Top, signs.Size, new(0, FaceSize.Y)).Floating(), peeker,
            new SceneObject("face") { UiRect.At(Anchor.Top, FaceSize), peeker.Face },
            new SceneObject("signs") { new Image { Sprite = signs, CatchesPointer = false } },
        };
    }

    protected override void OnEnabled()
    {
        _studio = OutfitStudio.OpenFace(Sharpness * (int)FaceSize.X, Sharpness * (int)FaceSize.Y, Clip, Look);
        Face.Texture = _studio.Picture;
    }

    protected override void OnDisabled() => _studio?.Object.Destroy();
}
