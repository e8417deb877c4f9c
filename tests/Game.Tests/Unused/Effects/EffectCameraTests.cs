using Mirevale.Unused.Effects;

namespace Mirevale.Tests.Unused.Effects;

public class EffectCameraTests
{
    [Fact]
    public void Mask_shows_only_selected_objects_in_the_right_positions()
    {
        using var host = new HeadlessHost(new());
        Loop.Begin(host);
        SpriteVisual left = Disc(-4), right = Disc(4);
        var effect = new EffectCamera { Original = new() { Size = 5 } };
        Scenes.Active.Add(new("camera", position: new(20, 3)) { effect.Original });
        Scenes.Active.Add(new("mask") { effect });
        effect.AddMaskRenderers([left, right]);
        effect.ClearMaskRenderers();
        effect.AddMaskRenderers([right]);

        Texture? mask = null;
        Loop.AddCallback(FrameStep.Cameras, () =>
        {
            effect.Render();   // rendering is only possible during this step
            mask = effect.RenderTexture!.ReadBack().Result;
        });
        using Texture window = App.Capture();

        Assert.Equal((window.Width, window.Height), (mask!.Width, mask.Height));
        Assert.Equal([0u, Color.White.Packed, 0u], new[] { left.Object.Position, right.Object.Position, new(20, 3) }.Select(position =>
        {
            Vector2 pixel = effect.Original.ToScreen(position);
            return mask.Pixels[(int)pixel.Y * mask.Width + (int)pixel.X];
        }));
    }

    static SpriteVisual Disc(float x)
    {
        var disc = new SpriteVisual { Sprite = Assets.Get<Sprite>("FX/effects#disc") };
        Scenes.Active.Add(new("disc", position: new(20 + x, 3)) { disc });
        return disc;
    }
}
