using Mirevale.Gameplay.Cameras.Shakes;

namespace Mirevale.Gameplay;

/// <summary>Creates visuals, sounds and surfaces shared by many level objects.</summary>
static class LevelParts
{
    /// <summary>Keeps figures from sliding off platforms that start moving.</summary>
    public static readonly Surface GrippySurface = new(1, FrictionMix: CombineMode.Maximum);

    /// <summary>Keeps figures from getting stuck.</summary>
    public static readonly Surface SlipperySurface = new(0.05f, FrictionMix: CombineMode.Minimum);

    /// <summary>A surface so smooth that figures slide down even the gentlest slope.</summary>
    public static readonly Surface IcySurface = new(0.02f, FrictionMix: CombineMode.Minimum);

    public static SpriteVisual CreatePicture(string sprite, int order) => new() { Sprite = Assets.Get<Sprite>(sprite), Order = order };

    /// <summary>Creates a picture that tiles the sprite to fill the given size.</summary>
    public static SpriteVisual CreateTiledPicture(string sprite, int order, Vector2 size) => new() { Sprite = Assets.Get<Sprite>(sprite), Order = order, Mode = SpriteMode.Tiled, Size = size };

    /// <summary>Creates a white rectangle. For shaders, its texture coordinates are in metres from the top left corner.</summary>
    public static Mesh CreateRectangle(Box box)
    {
        var mesh = new Mesh();
        mesh.SetVertices([CreateCorner(box.Low), CreateCorner(new(box.Low.X, box.High.Y)), CreateCorner(box.High), CreateCorner(new(box.High.X, box.Low.Y))]);
        mesh.SetTriangles([0, 1, 2, 0, 2, 3]);
        return mesh;

        Vertex CreateCorner(Vector2 position) => new(position, Color.White.Packed, new(position.X - box.Low.X, box.High.Y - position.Y));
    }

    /// <summary>Creates a sound effect that plays at its object's position.</summary>
    public static AudioSource CreateSound(string sound) => CreateSound(Assets.Get<Sound>(sound));

    public static AudioSource CreateSound(Sound? sound) => new() { Sound = sound, Group = "SFX", Spatial = true };

    /// <summary>Creates a component that plays a sound on impacts of at least <paramref name="minImpactDamage"/>.</summary>
    public static ImpactSounder CreateImpactSound(string sound, float minImpactDamage = 60) => new() { audioInfo = GetEffectSound(sound), minImpactDamage = minImpactDamage };

    public static AudioInfoSO GetEffectSound(string sound) => AudioInfoSO.Get("Effects/" + sound);

    public static AudioInfoSO GetLevelSound(string sound) => AudioInfoSO.Get("Level/" + sound);

    public static AudioInfoSO GetWeaponSound(string sound) => AudioInfoSO.Get("Weapons/" + sound);

    public static CameraShakeArgs GetCameraShake(string preset) => Assets.Get<SO_CameraShakePreset>("Configs/CameraShakePresets/" + preset)!.Args;
}
