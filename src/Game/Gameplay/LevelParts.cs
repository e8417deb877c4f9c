using Mirevale.Gameplay.Cameras.Shakes;

namespace Mirevale.Gameplay;

/// <summary>Creates visuals, sounds and surfaces shared by many level objects.</summary>
static class LevelParts
{
    /// <summary>Keeps figures from sliding off platforms that start moving.</summary>
    public static readonly Surface Grippy = new(1, FrictionMix: CombineMode.Maximum);

    /// <summary>Keeps figures from getting stuck.</summary>
    public static readonly Surface Slippery = new(0.05f, FrictionMix: CombineMode.Minimum);

    /// <summary>So smooth that figures never come to a stop on it.</summary>
    public static readonly Surface Icy = new(0.02f, FrictionMix: CombineMode.Minimum);

    public static SpriteVisual Picture(string sprite, int order) => new() { Sprite = Assets.Get<Sprite>(sprite), Order = order };

    /// <summary>Tiles the sprite to fill the given size.</summary>
    public static SpriteVisual TiledPicture(string sprite, int order, Vector2 size) => new() { Sprite = Assets.Get<Sprite>(sprite), Order = order, Mode = SpriteMode.Tiled, Size = size };

    /// <summary>Creates a white rectangle. For shaders, its texture coordinates are in metres from the top left corner.</summary>
    public static Mesh Rectangle(Box box)
    {
        var mesh = new Mesh();
        mesh.SetVertices([Corner(box.Low), Corner(new(box.Low.X, box.High.Y)), Corner(box.High), Corner(new(box.High.X, box.Low.Y))]);
        mesh.SetTriangles([0, 1, 2, 0, 2, 3]);
        return mesh;

        Vertex Corner(Vector2 at) => new(at, Color.White.Packed, new(at.X - box.Low.X, box.High.Y - at.Y));
    }

    /// <summary>Creates a sound effect that plays at its object's position.</summary>
    public static AudioSource Sound(string sound) => Sound(Assets.Get<Sound>(sound));

    public static AudioSource Sound(Sound? sound) => new() { Sound = sound, Group = "SFX", Spatial = true };

    /// <summary>Plays a sound on impacts of at least <paramref name="minImpactDamage"/>.</summary>
    public static ImpactSounder ImpactSound(string sound, float minImpactDamage = 60) => new() { audioInfo = EffectSound(sound), minImpactDamage = minImpactDamage };

    public static AudioInfoSO EffectSound(string sound) => AudioInfoSO.Get("Effects/" + sound);

    public static AudioInfoSO LevelSound(string sound) => AudioInfoSO.Get("Level/" + sound);

    public static AudioInfoSO WeaponSound(string sound) => AudioInfoSO.Get("Weapons/" + sound);

    public static CameraShakeArgs Shake(string preset) => Assets.Get<SO_CameraShakePreset>("Configs/CameraShakePresets/" + preset)!.Args;
}
