using Korvo.Audio;
using Mirevale.Economy.Products;
using Mirevale.Effects.UiParticles;

namespace Mirevale.Menus.Roulettes;

/// <summary>A strip of slots that races past a mark, slows down and stops there with its first item. What wins is decided before it runs.</summary>
public class Roulette : Component
{
    /// <summary>By how much a slot is larger at the mark.</summary>
    const float Prominence = 0.12f;

    /// <summary>In real seconds, between the last tick and the applause.</summary>
    const float Silence = 0.3f;

    /// <summary>How much faster it runs for whoever doesn't want to wait.</summary>
    const float Haste = 3;

    /// <summary>How far the others draw aside for what has won, how much of them is still seen, and how long that takes.</summary>
    const float Aside = 50, Paleness = 0.3f, AsideTime = 0.3f;

    /// <summary>How far the middle of a pin reaches into the strip.</summary>
    const float PinDepth = 7;

    static readonly Color EdgeColor = Color.Parse("#6A5AAE");

    public UiRect Root;

    /// <summary>Fades with what has not won.</summary>
    public UiGroup Group;
    public SceneObject SlotsRoot, Pins;
    public Template SlotTemplate;
    public float ItemsSpacing = 20;
    public AudioInfoSO TickAudio, RewardAudio;

    /// <summary>They come once it has stopped.</summary>
    public List<UIParticleSystem> RewardParticles = [];

    readonly List<RouletteSlot> _slots = [];
    readonly AudioPlayArgs _tickArgs = new();
    RouletteData _data;
    Routine _filling;
    float _stride, _way, _length, _aside, _pace;

    public RouletteSlot RewardSlot => _slots[0];

    /// <summary>
    /// Lays the slots out where a spin begins, one in each frame: nobody may have seen their pictures before.
    /// A row that is shorter than the window is repeated, and the way is a whole number of slots, so that nothing jumps at either end.
    /// </summary>
    public void Init(RouletteData data)
    {
        _data = data;
        _stride = SlotTemplate.Sample.Get<UiRect>()!.Extra.X + ItemsSpacing;
        _way = MathF.Round(Root.Size.X * data.Config.DistanceInScreens / _stride) * _stride;
        _filling?.Stop();
        _filling = Run(Fill(data.Items.Count * (int)MathF.Ceiling((Root.Size.X / _stride + 2) / data.Items.Count)));
    }

    /// <summary>For what has won, and is now shown larger than its slot.</summary>
    public void MakeRoom()
    {
        RewardSlot.Object.Active = Pins.Active = false;
        Group.TweenAlpha(Paleness, AsideTime);
        Tween.Value(this, 0, Aside, AsideTime, aside =>
        {
            _aside = aside;
            Place(0);
        });
    }

    /// <summary>After the tenth time one has seen it run. The main keys do it, too.</summary>
    public void Hurry() => _pace = Haste;

    public void Spin() => Run(Steps(_data.Config));

    /// <summary>Where a slot is when the strip is so far from its end.</summary>
    internal static float PlaceOf(int slot, float stride, float length, float distance) => (length / 2 + stride * slot + distance) % length - length / 2;

    IEnumerator<After> Fill(int count)
    {
        for (; _slots.Count > count; _slots.RemoveAt(count))
            _slots[count].Object.Destroy();
        (_length, _aside) = (_stride * count, 0);
        Pins.Active = true;
        for (int i = 0; i < count; i++)
        {
            if (i == _slots.Count)
                _slots.Add(SlotTemplate.Create<RouletteSlot>(SlotsRoot));
            _slots[i].Object.Active = true;
            _slots[i].Draw(_data.Items[i % _data.Items.Count]);
            _slots[i].SetHidden(_data.AreItemsHidden);
            Place(_way);
            yield return After.Frame;
        }
    }

    IEnumerator<After> Steps(RouletteConfig config)
    {
        yield return After.True(() => _filling.IsOver);
        _pace = 1;
        _slots.ForEach(static slot => slot.SetHidden(false));
        RouletteSlot? last = null;
        for (float time = 0; time < config.SpinDuration;)
        {
            if (InputSystem.GetKeyDown(InputAction.Shoot) || InputSystem.GetKeyDown(InputAction.Confirm))
                Hurry();
            float progress = time / config.SpinDuration, speed = config.TimeSpeedCurve.At(progress);
            time += _pace * speed * Clock.RealDelta;
            Place(_way * config.DistanceCurve.At(progress));
            RouletteSlot? nearest = _slots.MinBy(static slot => MathF.Abs(slot.Root.Shift.X));
            if (nearest != last)
                Tick(speed);
            last = nearest;
            yield return After.Frame;
        }
        Place(0);
        yield return After.RealSeconds(Silence);
        RewardParticles.Burst();
        AudioManager.Instance.Play2D(RewardAudio);
        EffectsManager.Vibrate(HapticPreset.Success);
        _data.Callback?.Invoke();
    }

    void Place(float distance)
    {
        for (int i = 0; i < _slots.Count; i++)
        {
            float x = PlaceOf(i, _stride, _length, distance);
            _slots[i].Root.Shift = new(x + MathF.Sign(x) * _aside, 0);
            _slots[i].Object.Scale = new(1 + Prominence * Math.Max(0, 1 - MathF.Abs(x) / _stride));
        }
    }

    /// <summary>Deeper, the slower it gets.</summary>
    void Tick(float speed)
    {
        _tickArgs.PitchFactor = 1.5f - 0.4f * (1 - speed);
        AudioManager.Instance.Play(TickAudio, _tickArgs);
        EffectsManager.VibrateShort();
    }

    /// <summary>From one side of the window to the other.</summary>
    internal static Roulette Build(Template slot, float height)
    {
        var roulette = new Roulette
        {
            Root = UiRect.Along(Anchor.Center, height),
            Group = new(),
            SlotsRoot = new("slots"),
            Pins = new("pins") { Pin(Anchor.Top, 0), Pin(Anchor.Bottom, 180) },
            SlotTemplate = slot,
            TickAudio = AudioInfoSO.Named("RouletteTick"),
            RewardAudio = AudioInfoSO.Named("RouletteReward"),
        };
        _ = new SceneObject("roulette")
        {
            roulette, roulette.Root, roulette.Group, new Image { Color = Paint.Ink.Faded(0.45f), CatchesPointer = false },
            Edge(Anchor.Top), Edge(Anchor.Bottom), roulette.SlotsRoot, roulette.Pins,
        };
        return roulette;
    }

    static SceneObject Edge(Vector2 side) => new("edge") { UiRect.Along(side, 4), new Image { Color = EdgeColor, CatchesPointer = false } };

    static SceneObject Pin(Vector2 side, float turn)
    {
        Sprite pin = Assets.Get<Sprite>("Menus/roulette#pin")!;
        UiRect place = UiRect.At(side, pin.Size, new(0, (1 - 2 * side.Y) * PinDepth));
        place.Pivot = Anchor.Center;
        return new("pin", turn: turn) { place, new Image { Sprite = pin, CatchesPointer = false } };
    }
}
