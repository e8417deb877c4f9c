using Mirevale.Gameplay.Cameras;

namespace Mirevale.Gameplay.Worlds;

/// <summary>Rows of scenery behind a level that always fill the view. The farther away a row is, the more it moves with the camera.</summary>
[Order(UpdateOrder)]
public partial class Parallax : Component
{
    const int UpdateOrder = 101;

    public List<Layer> Layers = [];

    /// <summary>The spawned items in each row, from left to right.</summary>
    readonly Dictionary<Layer, List<SceneObject>> _activeObjects = [];
    Vector2 _lastCameraPosition;
    bool _hasInit;

    static Camera? _camera => CameraFollow.hasInstanceSafe ? CameraFollow.inst!.cam : null;

    public void Init()
    {
        _lastCameraPosition = _camera!.Object.Position;
        foreach (Layer layer in Layers.Where(layer => layer.UseLayer))
            Fill(layer, _activeObjects[layer] = []);
        _hasInit = true;
    }

    protected override void OnLateFrame() => Follow();

    /// <summary>Moves the rows along with the camera. Only call this directly to capture another view before the frame ends.</summary>
    public void Follow()
    {
        if (!_hasInit || _camera is not { } camera)
            return;
        Vector2 cameraMove = camera.Object.Position - _lastCameraPosition;
        _lastCameraPosition = camera.Object.Position;
        foreach ((Layer layer, List<SceneObject> row) in _activeObjects)
        {
            foreach (SceneObject item in row)
                item.Position += cameraMove * layer.ParallaxFactor;
            Recycle(layer, row);
        }
    }

    void Recycle(Layer layer, List<SceneObject> row)
    {
        (float left, float right) = GetRange(layer);
        for (int i = row.Count - 1; i >= 0; i--)
        {
            if (row[i].Position.X >= left && row[i].Position.X <= right)
                continue;
            row[i].Destroy();
            row.RemoveAt(i);
        }
        Fill(layer, row);
    }

    /// <summary>Adds items at both ends of the row until it fills the view, so there are no gaps in the scenery.</summary>
    void Fill(Layer layer, List<SceneObject> row)
    {
        if (layer.Templates.Count == 0)
            return;
        (float left, float right) = GetRange(layer);
        if (row.Count == 0)
            row.Add(Spawn(layer, left));
        while (row[^1].Position.X + layer.SpawnDistance < right)
            row.Add(Spawn(layer, MathF.Min(right, row[^1].Position.X + GetSpacing(layer))));
        while (row[0].Position.X - layer.SpawnDistance > left)
            row.Insert(0, Spawn(layer, MathF.Max(left, row[0].Position.X - GetSpacing(layer))));
    }

    SceneObject Spawn(Layer layer, float x)
    {
        SceneObject item = MRandom.GetRandom(layer.Templates).Create(Object);
        float height = float.Lerp(Object.Position.Y, _lastCameraPosition.Y, layer.ParallaxFactor.Y);
        item.Position = new(x, height);
        item.Angle = GetRandomOffset(layer.AngleRandom);
        if (layer.Scale != default)
            item.Scale = layer.Scale;
        item.Scale *= 1 + GetRandomOffset(layer.ScaleRandom);
        if (item.GetInChildren<SpriteVisual>() is { } visual)
            ApplyStyle(visual, layer);
        return item;
    }

    static void ApplyStyle(SpriteVisual visual, Layer layer)
    {
        if (layer.Color != default)
            visual.Color = layer.Color;
        if (layer.SortingOrder != 0)
            visual.Order = layer.SortingOrder;
    }

    static (float Left, float Right) GetRange(Layer layer)
    {
        Box view = _camera!.View;
        return (view.Low.X - layer.Buffer, view.High.X + layer.Buffer);
    }

    static float GetSpacing(Layer layer) => layer.SpawnDistance + GetRandomOffset(layer.SpawnDistanceRandom);

    static float GetRandomOffset(float max) => max * MRandom.Range(-1f, 1f);
}
