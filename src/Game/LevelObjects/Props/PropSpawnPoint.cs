using Mirevale.Effects.Shine;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Props;

/// <summary>A place in a level where the player can put a prop. Its marker is only visible while the player is choosing props.</summary>
public class PropSpawnPoint : Component
{
    const float PulseAmount = 0.1f,   // fraction by which the marker grows and shrinks
        PulseTime = 4;   // seconds per pulse

    /// <summary>Identifies the spawn point in saved games, so it must never change.</summary>
    public int Index;
    public SpriteVisual Icon;
    public ShineSprite Shine;

    Vector2 _startScale;

    public BaseProp? CurrentProp { get; set; }
    public bool Animate { get; set; } = true;

    protected override void OnCreated() => _startScale = Icon.Object.Scale;

    /// <summary>Keeps the marker the same size on screen, however far the camera is zoomed out.</summary>
    protected override void OnFrame()
    {
        if (!Icon.Object.Active || !CameraFollow.hasInstanceSafe)
            return;
        float pulse = Animate ? 1 + PulseAmount * (float)Math.Sin(Clock.Now * Math.Tau / PulseTime) : 1;
        Icon.Object.Scale = _startScale * pulse * CameraFollow.inst!.cam.Size / CameraFollow.defaultCamSize;
    }
}
