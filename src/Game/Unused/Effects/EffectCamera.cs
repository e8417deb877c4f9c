using System.Runtime.InteropServices;

namespace Mirevale.Unused.Effects;

/// <summary>Draws a few chosen things alone, as another camera sees them: for effects that have to know where they are.</summary>
[Order(AfterCameras)]
public class EffectCamera : Component
{
    const int AfterCameras = 101;

    readonly Camera _mask = new() { Enabled = false, Background = Color.Clear };
    readonly List<Visual> _maskRenderers = [];

    public Camera Original;

    /// <summary>As large as the screen, and clear where there is none of them.</summary>
    public TargetTexture? RenderTexture { get; private set; }

    public void AddMaskRenderers(List<Visual> renderers) => _maskRenderers.AddRange(renderers);

    public void ClearMaskRenderers() => _maskRenderers.Clear();

    /// <summary>Once a frame it does so by itself.</summary>
    public void Render()
    {
        (Object.Position, Object.Angle) = (Original.Object.Position, Original.Object.Angle);
        (_mask.Size, _mask.MinAspect, _mask.FractionBelow) = (Original.Size, Original.MinAspect, Original.FractionBelow);
        (int width, int height) = ((int)App.Size.X, (int)App.Size.Y);
        if (RenderTexture is not { } old || (old.Width, old.Height) != (width, height))
        {
            RenderTexture?.Dispose();
            RenderTexture = new(width, height);
        }
        _mask.Draw(RenderTexture, CollectionsMarshal.AsSpan(_maskRenderers));
    }

    protected override void OnCreated() => Object.Add(_mask);

    protected override void OnLateFrame() => Render();

    protected override void OnDestroyed() => RenderTexture?.Dispose();
}
