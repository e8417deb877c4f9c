using Korvo.Audio;
using Mirevale.Economy.Products;
using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay.Worlds;
using Mirevale.Stick.Skins;

namespace Mirevale.Services.Ads.Films;

/// <summary>The place of a film, far away from every level. It needs no physics: all is put where it was at the recording.</summary>
public class AdStage : Component
{
    const string World = "Worlds/Default/", Terrain = "Worlds/terrain-default#";
    const float LandLength = 30, GroundLength = 160;

    /// <summary>In metres: half the height of what is seen, and where its middle is at least.</summary>
    const float Reach = 3.2f, LeastHeight = 2.4f;

    /// <summary>In heights, how wide the view is at least: behind him, and where it stays and has to hold the whole set.</summary>
    const float LeastAspect = 1.1f, LeastSetAspect = 1.6f;

    /// <summary>Of his own pictures and those of his clothes none is drawn later.</summary>
    const int InFront = 200;

    static readonly Vector2 Place = new(0, -1000);

    /// <summary>Each with the share of the camera's way that it goes along.</summary>
    static readonly (string Name, float Height, float Share)[] Lands = [("Ridge", 2.4f, 0.88f), ("Hills", 1.6f, 0.75f), ("Shore", 0.9f, 0.55f)];

    readonly List<(SceneObject Land, float Share)> _lands = [];
    readonly List<SceneObject> _parts = [];
    readonly List<AdThing?> _things = [];
    readonly List<SceneObject> _set = [];
    AdFilm _film;
    Camera _camera;
    SceneObject _scenery, _rays;
    SWeapon? _weapon;
    int _heard;

    /// <summary>With an outfit on him, or a weapon in his hands.</summary>
    public static AdStage Build(AdFilm film, ProductInfo star)
    {
        var stage = new AdStage { _film = film, _camera = new() { Size = Reach, MinAspect = film.View == null ? LeastAspect : LeastSetAspect, FractionBelow = 0.3f } };
        Game.Inst.Object.Add(new SceneObject("film", at: Place)
        {
            stage,
            new SceneObject("view") { stage._camera, new SceneObject("sky") { new MeshVisual { Mesh = WorldTemplates.Sky(Assets.Get<SO_WorldInfo>("WorldsInfo/Default")!.Sky), Order = -10_000 } } },
            (stage._scenery = new("scenery") { Ground("earth", 16, -910), Ground("top", 0.8f, -900) }),
            (stage._rays = new("rays", active: false) { new MeshVisual { Mesh = Rays(), Color = ColorOf(star), Order = -9_000 } }),
        });
        stage.AddLands();
        stage.AddFigure(star as SkinInfo);
        foreach (AdThing thing in film.Things)
            stage.AddThing(thing);
        if (star is WeaponInfo weapon)
            stage.AddWeapon(weapon);
        return stage;
    }

    public void Show(float seconds)
    {
        _film.Show(seconds, Put);
        Vector2 view = _film.ViewAt(seconds);
        view = new(view.X, Math.Max(LeastHeight, view.Y));
        _camera.Object.LocalPosition = view;
        foreach ((SceneObject land, float share) in _lands)
            land.LocalPosition = land.LocalPosition with { X = view.X * share };
    }

    /// <summary>Nothing but him and what he has, before rays. He leaves room for words: on the right, in an upright window below.</summary>
    public void ShowAlone()
    {
        _scenery.Active = false;
        _rays.Active = true;
        foreach (SceneObject thing in _set)
            thing.Active = false;
        Box star = _parts.Where((_, i) => _things[i] == null).SelectMany(PicturesOf).Select(static picture => picture.Bounds).Aggregate(static (all, one) => all.Union(one));
        (Vector2 room, Vector2 place) = App.IsPortrait ? (new Vector2(0.86f, 0.44f), new Vector2(0, 0.18f)) : (new Vector2(0.46f, 0.8f), new Vector2(-0.24f, 0));
        _camera.MinAspect = 0;
        _camera.Size = Math.Max(star.Size.Y / room.Y, star.Size.X / room.X / _camera.Aspect) / 2;
        _camera.Object.Position = star.Center - place * _camera.View.Size;
        _rays.Position = star.Center;
    }

    /// <summary>The next moment of the film, with all that is heard until then.</summary>
    public void Play(float seconds)
    {
        Show(seconds);
        for (; _heard < _film.Moments.Count && _film.Moments[_heard].At <= seconds; _heard++)
            Hear(_film.Moments[_heard].Sound);
    }

    /// <summary>His weapon fires as it always looks and sounds, but harms nobody.</summary>
    void Hear(AudioInfoSO? sound)
    {
        AudioManager.Instance.Play2D(sound ?? _weapon?.shotAudioInfo);
        if (sound != null || _weapon?.shotParticles is not { } flash)
            return;
        flash.InRealTime = true;
        flash.Play();
    }

    void Put(int index, AdPlace place)
    {
        if (index >= _parts.Count)
            return;
        SceneObject part = _parts[index];
        if (place.IsGone && part.Active && _things[index]?.Burst is { Length: > 0 } burst)
            Burst(burst, part.Position);
        part.Active = !place.IsGone;
        (part.LocalPosition, part.LocalAngle) = part.Parent == Object ? (place.At, place.Angle) : (part.Parent!.ToLocal(Object.ToWorld(place.At)), place.Angle - part.Parent.Angle);
    }

    /// <summary>The game's own effects stand still with it, so these run in real time.</summary>
    void Burst(string effect, Vector2 at)
    {
        SceneObject burst = Assets.Get<Template>("FX/Particles/" + effect)!.Create(_scenery);
        burst.Position = at;
        burst.Get<FadingEffect>()!.Enabled = false;   // it belongs to no pool, and goes with the stage
        burst.GetAllInChildren<Particles>(includeInactive: true).ForEach(static part => part.InRealTime = true);
    }

    void AddLands()
    {
        foreach ((string name, float height, float share) in Lands)
        {
            SceneObject land = _scenery.Add(new SceneObject(name, at: new(0, height)));
            for (int i = -2; i <= 2; i++)
                Assets.Get<Template>(World + name)!.Create(land).LocalPosition = new(i * LandLength, 0);
            _lands.Add((land, share));
        }
    }

    /// <summary>A ragdoll without weight. The player's own outfit serves if the film is about something else.</summary>
    void AddFigure(SkinInfo? outfit)
    {
        SController figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(Object);
        figure.StickStateControllerEnabled = false;
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        figure.SetState(SCState.physics);
        figure.EnableSAnimationObject(false);
        figure.physicsController.ShowAllGraphics(true);
        figure.Get<Rest>()!.Enabled = false;
        if (outfit != null)
            figure.equipmentHolder.EquipPhysicsController(outfit);
        else
            figure.equipmentHolder.EquipPhysicsController();
        foreach (SPhysicsLimb limb in figure.physicsController.physicsLimbs)
            AddPart(limb.Object, null);
    }

    void AddThing(AdThing thing)
    {
        SceneObject whole = Assets.Get<Template>("Prefabs/LevelObjects/" + thing.Template)!.Create(Object);
        whole.LocalPosition = thing.At;
        _set.Add(whole);
        foreach (SceneObject part in PartsOf(whole))
            AddPart(part, thing);
        if (thing.IsInFront)
            PicturesOf(whole).ForEach(static picture => picture.Order += InFront);
    }

    void AddWeapon(WeaponInfo info)
    {
        SWeapon weapon = _weapon = info.GetTemplate(ProductVariantType.None)!.Create<SWeapon>(Object);
        weapon.RemovePhysicsAndColliders();
        weapon.ShowGraphicsForPreview(true);
        weapon.SetSortingOrder(20);
        AddPart(weapon.Object, null);
    }

    void AddPart(SceneObject part, AdThing? thing)
    {
        part.Get<Collider>()?.Enabled = false;
        part.Get<Body>()?.Kinematic = true;
        _parts.Add(part);
        _things.Add(thing);
    }

    /// <summary>What moves by itself; all of it if nothing does.</summary>
    internal static IEnumerable<SceneObject> PartsOf(SceneObject whole)
    {
        List<Body> bodies = whole.GetAllInChildren<Body>(includeInactive: true);
        return bodies.Count > 0 ? bodies.Select(static body => body.Object) : [whole];
    }

    static List<SpriteVisual> PicturesOf(SceneObject part) => part.GetAllInChildren<SpriteVisual>();

    static Color ColorOf(ProductInfo star) =>
        Color.Lerp(Game.contentManager.RarityInfos.Find(rarity => rarity.Rarity == star.Rarity)?.Color ?? Paint.Violet, Paint.Ink, 0.36f);

    static SceneObject Ground(string picture, float height, int order) => new(picture, at: new(-GroundLength / 2, 0))
    {
        new SpriteVisual { Sprite = Assets.Get<Sprite>(Terrain + picture)!, Mode = SpriteMode.Tiled, Size = new(GroundLength, height), Order = order },
    };

    static Mesh Rays()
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
