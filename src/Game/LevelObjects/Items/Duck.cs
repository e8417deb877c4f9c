using Korvo.Audio;
using Mirevale.LevelObjects.Onlookers;
using Mirevale.Stick.Outfits;

namespace Mirevale.LevelObjects.Items;

/// <summary>A duck that blinks, watches the player and quacks when they come near.</summary>
public class Duck : Component
{
    const float BlinkInterval = 2.7f, BlinkTime = 0.13f, FlightTime = 0.9f;   // seconds

    static readonly Vector2 QuackInterval = new(1.6f, 3.2f);   // minimum and maximum seconds between quacks
    static readonly Vector2 FlightOffset = new(5, 12);   // metres; far enough to be out of sight

    public MapItem Item;
    public HeadTracker HeadTracker;
    public SceneObject Torso;
    public SpriteVisual Eyelid;
    public AudioInfoSO QuackAudioInfo;

    double _nextQuackTime;

    /// <summary>Makes the duck fly away from a loud noise. It only returns when the level is restarted.</summary>
    [SceneCall]
    public void Flee()
    {
        if (!Object.ActiveInScene)
            return;
        Quack();
        Object.SetParent(null);   // the duck's parent may be about to disappear
        Object.TweenPosition(Object.Position + FlightOffset, FlightTime).With(Ease.InQuad).Then(() => Object.Active = false);
    }

    protected override void OnFrame()
    {
        Eyelid.Enabled = Clock.Now % BlinkInterval < BlinkTime;
        if (HeadTracker.SeesPlayer && Clock.Now > _nextQuackTime)
            Quack();
        if (HeadTracker.SeesPlayer && Item.IsCollectable && Item.Collider!.Contains(GetHatTop()))
            Item.Collect();
    }

    /// <summary>Returns the top of the player's hat. Hats have no colliders, so without this, a player could lie with their hat against the duck and not find it.</summary>
    static Vector2 GetHatTop()
    {
        SpriteVisual head = SController.PlayerFigure!.GetVisibleLimbs().GetLimb("head")!.GetGraphics();
        SpriteVisual hat = head.GetInChildren<OutfitItem>()?.Get<SpriteVisual>() ?? head;
        return hat.Object.ToWorld(new(0, hat.LocalBounds.High.Y));
    }

    void Quack()
    {
        _nextQuackTime = Clock.Now + MRandom.Range(QuackInterval);
        AudioManager.Instance.PlayAt(QuackAudioInfo, Object.Position);
        Tween.Complete(Torso);
        Torso.PunchScale(new(0.1f, -0.14f), 0.35f, vibrato: 4);
    }
}
