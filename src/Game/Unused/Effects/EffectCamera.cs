using System.Runtime.InteropServices;

namespace Mirevale.Unused.Effects;

/// <summary>Renders selected objects with the view of another camera, e.g. for a shader that needs to know where these objects are.</summary>
[Order(UpdateOrder)]
public class EffectCamera : Component
{
    const int UpdateOrder = 101;   // execution order

    readonly Camera _mask = new() { Enabled = false, Background = Color.Clear };
    readonly List<Visual> _maskRenderers = [];

    public Camera Original;

    /// <summary>The rendered objects on a transparent background. Has the size of the window.</summary>
    public RenderTexture? RenderTexture { get; private set; }

    public void AddMaskRenderers(List<Visual> renderers) => _maskRenderers.AddRange(renderers);

    public void ClearMaskRenderers() => _maskRenderers.Clear();

    /// <summary>Updates the texture. Called automatically every frame.</summary>
    public void Render()
    {
        (Object.Position, Object.Angle) = (Original.Object.Position, Original.Object.Angle);
        (_mask.Size, _mask.MinAspect, _mask.ExtraHeightBelow) = (Original.Size, Original.MinAspect, Original.ExtraHeightBelow);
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
