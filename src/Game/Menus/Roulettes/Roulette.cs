using Korvo.Audio;
using Mirevale.Economy.Products;
using Mirevale.Effects.UiParticles;

namespace Mirevale.Menus.Roulettes;

/// <summary>A strip of items that races past a marker, slows down and stops at the winning item. The winner is decided in advance and is always the first item.</summary>
public class Roulette : Component
{
    const float MarkedSlotGrowth = 0.12f;   // how much larger a slot gets at the marker, as a fraction
    const float RewardDelay = 0.3f;   // seconds (real time) between the last tick and the celebration
    const float FastSpeedFactor = 3;   // multiplier once the player has asked to speed up

    const float SpreadDistance = 50,   // how far the other slots move away from the winner
        FadedAlpha = 0.3f, SpreadTime = 0.3f;
    const float PinDepth = 7;   // how far the pins' centres are inside the strip

    static readonly Color EdgeColor = Color.Parse("#6A5AAE");

    public UiRect Root;
    public UiGroup Group;   // fades everything but the winner
    public SceneObject SlotsRoot, Pins;
    public Template SlotTemplate;
    public float ItemsSpacing = 20;
    public AudioInfoSO TickAudio, RewardAudio;
    public List<UIParticleSystem> RewardParticles = [];   // shown when the roulette stops

    readonly List<RouletteSlot> _slots = [];
    readonly AudioPlayArgs _tickArgs = new();
    RouletteData _data;
    Routine _fillRoutine;
    float _stride, _spinDistance, _length, _spread, _speedFactor;

    public RouletteSlot RewardSlot => _slots[0];

    /// <summary>Arranges the slots for a spin, one per frame because their images may have to load first. Repeats the items until they fill the window.</summary>
    public void Init(RouletteData data)
    {
        _data = data;
        _stride = SlotTemplate.Sample.Get<UiRect>()!.ExtraSize.X + ItemsSpacing;
        _spinDistance = MathF.Round(Root.Size.X * data.Config.DistanceInScreens / _stride) * _stride;   // a whole number of slots, so nothing jumps at either end
        _fillRoutine?.Stop();
        _fillRoutine = Run(Fill(data.Items.Count * (int)MathF.Ceiling((Root.Size.X / _stride + 2) / data.Items.Count)));
    }

    /// <summary>Hides the winning slot, because the screen shows it enlarged, and fades the others.</summary>
    public void FadeOtherSlots()
    {
        RewardSlot.Object.Active = Pins.Active = false;
        Group.TweenAlpha(FadedAlpha, SpreadTime);
        Tween.Value(this, 0, SpreadDistance, SpreadTime, spread =>
        {
            _spread = spread;
            PositionSlots(0);
        });
    }

    /// <summary>Speeds up the spin for players who don't want to wait. Space and Enter do the same.</summary>
    public void SpeedUp() => _speedFactor = FastSpeedFactor;

    public void Spin() => Run(RunSpin(_data.Config));

    /// <summary>Returns a slot's horizontal position when the strip still has <paramref name="distance"/> to go.</summary>
    internal static float GetSlotX(int slot, float stride, float length, float distance) => (length / 2 + stride * slot + distance) % length - length / 2;

    IEnumerator<After> Fill(int count)
    {
        for (; _slots.Count > count; _slots.RemoveAt(count))
            _slots[count].Object.Destroy();
        (_length, _spread) = (_stride * count, 0);
        Pins.Active = true;
        for (int i = 0; i < count; i++)
        {
            if (i == _slots.Count)
                _slots.Add(SlotTemplate.Create<RouletteSlot>(SlotsRoot));
            _slots[i].Object.Active = true;
            _slots[i].Draw(_data.Items[i % _data.Items.Count]);
            _slots[i].SetHidden(_data.AreItemsHidden);
            PositionSlots(_spinDistance);
            yield return After.Frame;
        }
    }

    IEnumerator<After> RunSpin(RouletteConfig config)
    {
        yield return After.True(() => _fillRoutine.IsOver);
        _speedFactor = 1;
        _slots.ForEach(static slot => slot.SetHidden(false));
        RouletteSlot? previousSlot = null;
        for (float time = 0; time < config.SpinDuration;)
        {
            if (InputSystem.GetKeyDown(InputAction.Shoot) || InputSystem.GetKeyDown(InputAction.Confirm))
                SpeedUp();
            float progress = time / config.SpinDuration, speed = config.TimeSpeedCurve.Evaluate(progress);
            time += _speedFactor * speed * Clock.RealDelta;
            PositionSlots(_spinDistance * config.DistanceCurve.Evaluate(progress));
            RouletteSlot? nearestSlot = _slots.MinBy(static slot => MathF.Abs(slot.Root.Shift.X));
            if (nearestSlot != previousSlot)
                Tick(speed);
            previousSlot = nearestSlot;
            yield return After.Frame;
        }
        PositionSlots(0);
        yield return After.RealSeconds(RewardDelay);
        RewardParticles.Burst();
        AudioManager.Instance.Play2D(RewardAudio);
        EffectsManager.Vibrate(HapticPreset.Success);
        _data.Callback?.Invoke();
    }

    void PositionSlots(float distance)
    {
        for (int i = 0; i < _slots.Count; i++)
        {
            float x = GetSlotX(i, _stride, _length, distance);
            _slots[i].Root.Shift = new(x + MathF.Sign(x) * _spread, 0);
            _slots[i].Object.Scale = new(1 + MarkedSlotGrowth * Math.Max(0, 1 - MathF.Abs(x) / _stride));
        }
    }

    /// <summary>Plays a tick, with a lower pitch as the strip slows down.</summary>
    void Tick(float speed)
    {
        _tickArgs.PitchFactor = 1.5f - 0.4f * (1 - speed);
        AudioManager.Instance.Play(TickAudio, _tickArgs);
        EffectsManager.VibrateShort();
    }

    /// <summary>Creates a roulette as wide as the window.</summary>
    internal static Roulette Build(Template slotTemplate, float height)
    {
        var roulette = new Roulette
        {
            Root = UiRect.Along(Anchor.Center, height),
            Group = new(),
            SlotsRoot = new("slots"),
            Pins = new("pins") { CreatePin(Anchor.Top, 0), CreatePin(Anchor.Bottom, 180) },
            SlotTemplate = slotTemplate,
            TickAudio = AudioInfoSO.Get("RouletteTick"),
            RewardAudio = AudioInfoSO.Get("RouletteReward"),
        };
        _ = new SceneObject("roulette")
        {
            roulette, roulette.Root, roulette.Group, new Image { Color = Palette.Ink.Faded(0.45f), CatchesPointer = false },
            CreateEdge(Anchor.Top), CreateEdge(Anchor.Bottom), roulette.SlotsRoot, roulette.Pins,
        };
        return roulette;
    }

    static SceneObject CreateEdge(Vector2 side) => new("edge") { UiRect.Along(side, 4), new Image { Color = EdgeColor, CatchesPointer = false } };

    static SceneObject CreatePin(Vector2 side, float turn)
    {
        Sprite pin = Assets.Get<Sprite>("Menus/roulette#pin")!;
        UiRect rect = UiRect.At(side, pin.Size, new(0, (1 - 2 * side.Y) * PinDepth));
        rect.Pivot = Anchor.Center;
        return new("pin", angle: turn) { rect, new Image { Sprite = pin, CatchesPointer = false } };
    }
}
