using Mirevale.Gameplay.View.Shakes;

namespace Mirevale.Gameplay;

/// <summary>Builds what things in levels have in common.</summary>
static class LevelParts
{
    /// <summary>Of what travels: nobody slides off when it sets off.</summary>
    public static readonly Surface Grippy = new(1, FrictionMix: CombineMode.Maximum);

    /// <summary>Nobody gets stuck on it.</summary>
    public static readonly Surface Slippery = new(0.05f, FrictionMix: CombineMode.Minimum);

    /// <summary>Nobody even stops on it.</summary>
    public static readonly Surface Icy = new(0.02f, FrictionMix: CombineMode.Minimum);

    public static SpriteVisual Picture(string sprite, int order) => new() { Sprite = Assets.Get<Sprite>(sprite), Order = order };

    /// <summary>Repeats the picture over the whole size.</summary>
    public static SpriteVisual TiledPicture(string sprite, int order, Vector2 size) => new() { Sprite = Assets.Get<Sprite>(sprite), Order = order, Mode = SpriteMode.Tiled, Size = size };

    /// <summary>In one colour; a shader is told the way from its left edge and the depth below its top.</summary>
    public static Mesh Rectangle(Box box)
    {
        var mesh = new Mesh();
        mesh.SetVertices([Corner(box.Low), Corner(new(box.Low.X, box.High.Y)), Corner(box.High), Corner(new(box.High.X, box.Low.Y))]);
        mesh.SetTriangles([0, 1, 2, 0, 2, 3]);
        return mesh;

        Vertex Corner(Vector2 at) => new(at, Color.White.Packed, new(at.X - box.Low.X, box.High.Y - at.Y));
    }

    /// <summary>Heard from where the thing stands.</summary>
    public static AudioSource Sound(string sound) => Sound(Assets.Get<Sound>(sound));

    public static AudioSource Sound(Sound? sound) => new() { Sound = sound, Group = "SFX", Spatial = true };

    /// <summary>What a thing sounds like when it knocks against something so hard that it would hurt.</summary>
    public static ImpactSounder ImpactSound(string sound, float minImpactDamage = 60) => new() { audioInfo = EffectSound(sound), minImpactDamage = minImpactDamage };

    public static AudioInfoSO EffectSound(string sound) => AudioInfoSO.Named("Effects/" + sound);

    public static AudioInfoSO LevelSound(string sound) => AudioInfoSO.Named("Level/" + sound);

    public static AudioInfoSO WeaponSound(string sound) => AudioInfoSO.Named("Weapons/" + sound);

    public static CameraShakeArgs Shake(string preset) => Assets.Get<SO_CameraShakePreset>("Configs/CameraShakePresets/" + preset)!.Args;
}
