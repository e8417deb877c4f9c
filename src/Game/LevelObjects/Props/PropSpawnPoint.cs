using Mirevale.Effects.Shine;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Props;

/// <summary>A place in a level where the player may put a prop. Its marker is seen while he chooses.</summary>
public class PropSpawnPoint : Component
{
    /// <summary>By this share the marker grows and shrinks, in so many game seconds.</summary>
    const float PulseAmount = 0.1f, PulseTime = 4;

    /// <summary>Saved games name the place by it: never change it.</summary>
    public int Index;
    public SpriteVisual Icon;
    public ShineSprite Shine;

    Vector2 _startScale;

    public BaseProp? CurrentProp { get; set; }
    public bool Animate { get; set; } = true;

    protected override void OnCreated() => _startScale = Icon.Object.Scale;

    /// <summary>The marker looks as large in a wide view as in a close one.</summary>
    protected override void OnFrame()
    {
        if (!Icon.Object.Active || !CameraFollow.hasInstanceSafe)
            return;
        float pulse = Animate ? 1 + PulseAmount * (float)Math.Sin(Clock.Now * Math.Tau / PulseTime) : 1;
        Icon.Object.Scale = _startScale * pulse * CameraFollow.inst!.cam.Size / CameraFollow.defaultCamSize;
    }
}
