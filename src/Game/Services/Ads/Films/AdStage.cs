using Korvo.Audio;
using Mirevale.Economy.Products;
using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay.Worlds;
using Mirevale.Stick.Skins;

namespace Mirevale.Services.Ads.Films;

/// <summary>The scene of an ad, far away from any level. Replays recorded poses instead of simulating physics.</summary>
public class AdStage : Component
{
    const string TerrainSprites = "Worlds/terrain-default#";
    const float GroundLength = 160;

    const float CameraHalfHeight = 3.2f,   // metres
        MinCameraHeight = 2.4f;   // metres

    const float MinFollowAspect = 1.1f,   // width / height when the camera follows the figure
        MinFixedCameraAspect = 1.6f;   // width / height of a fixed camera, which has to show everything

    const int ForegroundOrderOffset = 200;   // in front of the figure and its outfit

    static readonly Vector2 StagePosition = new(0, -1000);

    static readonly float[] RowHeights = [2.4f, 1.6f, 0.9f];   // metres above the ground, from the farthest row of the backdrop to the nearest

    readonly List<(SceneObject Layer, float Parallax)> _parallaxLayers = [];
    readonly List<SceneObject> _parts = [];
    readonly List<AdProp?> _partProps = [];
    readonly List<SceneObject> _props = [];
    AdFilm _film;
    Camera _camera;
    SceneObject _scenery, _rays;
    SWeapon? _weapon;
    int _nextSoundCue;

    /// <summary>Creates the scene. The figure wears the product if it's an outfit, or holds it if it's a weapon.</summary>
    public static AdStage Build(AdFilm film, ProductInfo product)
    {
        var stage = new AdStage { _film = film, _camera = new() { Size = CameraHalfHeight, MinAspect = film.FixedCameraPosition == null ? MinFollowAspect : MinFixedCameraAspect, ExtraHeightBelow = 0.3f } };
        Game.Inst.Object.Add(new SceneObject("film", position: StagePosition)
        {
            stage,
            new SceneObject("view") { stage._camera, new SceneObject("sky") { new MeshVisual { Mesh = WorldTemplates.CreateSky(Assets.Get<SO_WorldInfo>("WorldsInfo/Default")!.UsualTime.Sky), Order = -10_000 } } },
            (stage._scenery = new("scenery") { CreateGround("earth", 16, -910), CreateGround("top", 0.8f, -900) }),
            (stage._rays = new("rays", active: false) { new MeshVisual { Mesh = CreateRaysMesh(), Color = GetRarityColor(product), Order = -9_000 } }),
        });
        stage.AddParallaxLayers();
        stage.AddFigure(product as SkinInfo);
        foreach (AdProp prop in film.Props)
            stage.AddProp(prop);
        if (product is WeaponInfo weapon)
            stage.AddWeapon(weapon);
        return stage;
    }

    public void ShowFrame(float seconds)
    {
        _film.ApplyPoses(seconds, ApplyPose);
        Vector2 view = _film.GetCameraPosition(seconds);
        view = new(view.X, Math.Max(MinCameraHeight, view.Y));
        _camera.Object.LocalPosition = view;
        foreach ((SceneObject layer, float parallax) in _parallaxLayers)
            layer.LocalPosition = layer.LocalPosition with { X = view.X * parallax };
    }

    /// <summary>Hides everything but the figure and the product. Leaves space for the text on the right, or at the bottom in a portrait window.</summary>
    public void ShowProductOnly()
    {
        _scenery.Active = false;
        _rays.Active = true;
        foreach (SceneObject prop in _props)
            prop.Active = false;
        Box productBounds = _parts.Where((_, i) => _partProps[i] == null).SelectMany(GetSprites).Select(static sprite => sprite.Bounds).Aggregate(static (union, bounds) => union.Union(bounds));
        (Vector2 viewFraction, Vector2 viewOffset) = App.IsPortrait ? (new Vector2(0.86f, 0.44f), new Vector2(0, 0.18f)) : (new Vector2(0.46f, 0.8f), new Vector2(-0.24f, 0));
        _camera.MinAspect = 0;
        _camera.Size = Math.Max(productBounds.Size.Y / viewFraction.Y, productBounds.Size.X / viewFraction.X / _camera.Aspect) / 2;
        _camera.Object.Position = productBounds.Center - viewOffset * _camera.View.Size;
        _rays.Position = productBounds.Center;
    }

    /// <summary>Advances the ad and plays any sounds that are due.</summary>
    public void Play(float seconds)
    {
        ShowFrame(seconds);
        for (; _nextSoundCue < _film.SoundCues.Count && _film.SoundCues[_nextSoundCue].Time <= seconds; _nextSoundCue++)
            PlaySound(_film.SoundCues[_nextSoundCue].Sound);
    }

    /// <summary>Plays a sound. If it's null, plays the sound and muzzle flash of the figure's weapon instead.</summary>
    void PlaySound(AudioInfoSO? sound)
    {
        AudioManager.Instance.Play2D(sound ?? _weapon?.shotAudioInfo);
        if (sound != null || _weapon?.shotParticles is not { } flash)
            return;
        flash.InRealTime = true;
        flash.Play();
    }

    void ApplyPose(int index, AdPose pose)
    {
        if (index >= _parts.Count)
            return;
        SceneObject part = _parts[index];
        if (pose.IsHidden && part.Active && _partProps[index]?.BreakEffect is { Length: > 0 } burst)
            PlayBreakEffect(burst, part.Position);
        part.Active = !pose.IsHidden;
        (part.LocalPosition, part.LocalAngle) = part.Parent == Object ? (pose.Position, pose.Angle) : (part.Parent!.ToLocal(Object.ToWorld(pose.Position)), pose.Angle - part.Parent.Angle);
    }

    /// <summary>Plays a particle effect in real time, because the game is paused.</summary>
    void PlayBreakEffect(string effect, Vector2 position)
    {
        SceneObject burst = Assets.Get<Template>("FX/Particles/" + effect)!.Create(_scenery);
        burst.Position = position;
        burst.Get<FadingEffect>()!.Enabled = false;   // keeps the effect from returning to a pool, because it's destroyed with the scene
        burst.GetAllInChildren<Particles>(includeInactive: true).ForEach(static part => part.InRealTime = true);
    }

    void AddParallaxLayers()
    {
        foreach ((Parallax.Layer row, float height) in WorldTemplates.CreateRows("Default", Lowland.Land).Zip(RowHeights))
        {
            SceneObject layer = _scenery.Add(new SceneObject(row.LayerName, position: new(0, height)));
            for (int i = -2; i <= 2; i++)
                row.Templates[0].Create(layer).LocalPosition = new(i * row.SpawnDistance, 0);
            _parallaxLayers.Add((layer, row.ParallaxFactor.X));
        }
    }

    /// <summary>Adds a ragdoll that isn't simulated. If the ad isn't for an outfit, the ragdoll wears the player's current outfit.</summary>
    void AddFigure(SkinInfo? outfit)
    {
        SController figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(Object);
        figure.StickStateControllerEnabled = false;
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        figure.SetState(SCState.physics);
        figure.EnableSAnimationObject(false);
        figure.physicsController.ShowAllGraphics(true);
        figure.Get<SleepController>()!.Enabled = false;
        if (outfit != null)
            figure.equipmentHolder.EquipPhysicsController(outfit);
        else
            figure.equipmentHolder.EquipPhysicsController();
        foreach (SPhysicsLimb limb in figure.physicsController.physicsLimbs)
            AddPart(limb.Object, null);
    }

    void AddProp(AdProp prop)
    {
        SceneObject propObject = Assets.Get<Template>("Prefabs/LevelObjects/" + prop.Template)!.Create(Object);
        propObject.LocalPosition = prop.Position;
        _props.Add(propObject);
        foreach (SceneObject part in GetMovingParts(propObject))
            AddPart(part, prop);
        if (prop.IsInFront)
            GetSprites(propObject).ForEach(static sprite => sprite.Order += ForegroundOrderOffset);
    }

    void AddWeapon(WeaponInfo info)
    {
        SWeapon weapon = _weapon = info.GetTemplate(ProductVariantType.None)!.Create<SWeapon>(Object);
        weapon.RemovePhysicsAndColliders();
        weapon.ShowGraphicsForPreview(true);
        weapon.SetSortingOrder(20);
        AddPart(weapon.Object, null);
    }

    void AddPart(SceneObject part, AdProp? prop)
    {
        part.Get<Collider>()?.Enabled = false;
        part.Get<Body>()?.Kinematic = true;
        _parts.Add(part);
        _partProps.Add(prop);
    }

    /// <summary>Returns all parts that can move on their own, or the whole object if there are none.</summary>
    internal static IEnumerable<SceneObject> GetMovingParts(SceneObject root)
    {
        List<Body> bodies = root.GetAllInChildren<Body>(includeInactive: true);
        return bodies.Count > 0 ? bodies.Select(static body => body.Object) : [root];
    }

    static List<SpriteVisual> GetSprites(SceneObject part) => part.GetAllInChildren<SpriteVisual>();

    static Color GetRarityColor(ProductInfo product) =>
        Color.Lerp(Game.contentManager.RarityInfos.Find(rarity => rarity.Rarity == product.Rarity)?.Color ?? Palette.Violet, Palette.Ink, 0.36f);

    static SceneObject CreateGround(string sprite, float height, int order) => new(sprite, position: new(-GroundLength / 2, 0))
    {
        new SpriteVisual { Sprite = Assets.Get<Sprite>(TerrainSprites + sprite)!, Mode = SpriteMode.Tiled, Size = new(GroundLength, height), Order = order },
    };

    static Mesh CreateRaysMesh()
    {
        const int rays = 24;
        const float length = 30;
        var corners = new List<Vertex>();
        for (int i = 0; i < rays; i++)
        {
            uint light = (i % 2 == 0 ? Color.White : new Color(0.86f, 0.87f, 0.88f)).Packed;
            corners.AddRange([new(default, light, default), new(length * Geometry.Direction(i * 360f / rays), light, default), new(length * Geometry.Direction((i + 1) * 360f / rays), light, default)]);
        }
        var mesh = new Mesh();
        mesh.SetVertices([.. corners]);
        mesh.SetTriangles([.. Enumerable.Range(0, corners.Count).Select(static i => (ushort)i)]);
        return mesh;
    }
}
