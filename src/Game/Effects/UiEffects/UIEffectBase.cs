using System.Runtime.InteropServices;

namespace Mirevale.Effects.UiEffects;

/// <summary>An image effect whose settings are stored in the vertices, so images with different settings can still be drawn in one batch.</summary>
public abstract class UIEffectBase : Component, IVertexModifier
{
    public Image Image;

    int _prevHash;

    public void ModifyVertices(List<WideVertex> corners)
    {
        Box area = Image.Object.Get<UiRect>()!.Rect;
        Span<WideVertex> vertices = CollectionsMarshal.AsSpan(corners);
        for (int i = 0; i < vertices.Length; i++)
            ModifyVertex(ref vertices[i], i, (vertices[i].Position - area.Low) / area.Size);
    }

    protected override void OnFrame()
    {
        OnUpdate();
        int hash = ParametersHash();
        if (hash == _prevHash)
            return;
        _prevHash = hash;
        Image.Invalidate();
    }

    protected virtual void OnUpdate() { }

    /// <summary>Returns a hash of the effect's settings. The image is redrawn whenever it changes.</summary>
    protected abstract int ParametersHash();

    /// <param name="position">The vertex's position within the image, from 0 to 1.</param>
    protected abstract void ModifyVertex(ref WideVertex vertex, int index, Vector2 position);
}
