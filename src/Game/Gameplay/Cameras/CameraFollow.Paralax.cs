using Mirevale.Data.AssetRefs;
using Mirevale.Gameplay.Worlds;

namespace Mirevale.Gameplay.Cameras;

/// <summary>Background items such as clouds, scattered around the camera. They drift past as it moves, near ones faster.</summary>
public partial class CameraFollow
{
    /// <summary>Background items that leave the area on one side reappear on the other, this far inside the edge, in metres.</summary>
    const float WrapMargin = 0.1f;

    public Template paralaxItemTemplate;
    public SceneObject paralaxItemsHolder;
    public ParalaxLayer[] paralaxLayers = [];   // nearest first

    /// <summary>Maps a layer's distance to the scale of its items. The nearest layer is at 0, and the farthest always below 1, e.g. at 0.5 if there are two.</summary>
    public Curve paralaxItemsSizeCurve = new(new CurveKey(0, 1));

    /// <summary>The maximum distance of items from the centre, horizontally and vertically.</summary>
    public Vector2 minMaxLocalXYPosition = new(40, 30);

    /// <summary>The centre of the area in which items are scattered.</summary>
    public Vector2 offset;

    SO_WorldInfo? _lastWorldInfo;
    Vector2 _lastPosition;

    static SO_WorldInfo? World => GameSystem.inst.Exists() ? GameSystem.inst.worldInfo : MAssets.inst.worldsInfo.FirstOrDefault();

    public void ClearParallax()
    {
        foreach (ParalaxLayer layer in paralaxLayers)
            layer.items.Clear();
        paralaxItemsHolder.DestroyAllChildren();
    }

    public void GenerateParalax()
    {
        if (World is not { } world)
            return;
        cam.Background = world.CameraBackgroundColor;
        if (world.ParallaxItemsSprites.Length == 0)
            return;
        foreach ((int i, ParalaxLayer layer) in paralaxLayers.Index())
        {
            for (int n = 0; n < layer.itemsCount; n++)
            {
                SceneObject item = paralaxItemTemplate.Create(paralaxItemsHolder);
                item.Scale *= paralaxItemsSizeCurve.Evaluate(GetLayerRatio(i));
                layer.items.Add(item);
            }
        }
        ScatterItems(world);
    }

    /// <summary>Scatters the items again, recreating them first if the world has changed.</summary>
    public void RandomizeParalax()
    {
        if (World is not { } world)
            return;
        if (world != _lastWorldInfo)
        {
            ClearParallax();
            GenerateParalax();
            _lastWorldInfo = world;
        }
        cam.Background = world.CameraBackgroundColor;
        if (world.ParallaxItemsSprites.Length > 0)
            ScatterItems(world);
    }

    void ScatterItems(SO_WorldInfo world)
    {
        Vector2 extent = minMaxLocalXYPosition;
        Color tint = Scenes.First<Daylight>()?.Light.CloudTint ?? Color.White;
        foreach ((int i, ParalaxLayer layer) in paralaxLayers.Index())
        {
            foreach (SceneObject item in layer.items)
            {
                item.LocalPosition = offset + new Vector2(MRandom.Range(-extent.X, extent.X), MRandom.Range(-extent.Y, extent.Y));
                var visual = item.GetInChildren<SpriteVisual>()!;
                visual.Color = world.ParallaxItemsGradient.Evaluate(GetLayerRatio(i)) * tint;
                visual.Sprite = MRandom.GetRandom(world.ParallaxItemsSprites);
            }
        }
    }

    void UpdateParalax()
    {
        Vector2 cameraOffset = _lastPosition - Object.Position;
        _lastPosition = Object.Position;
        foreach (ParalaxLayer layer in paralaxLayers)
        {
            foreach (SceneObject item in layer.items)
            {
                Vector2 position = item.LocalPosition + cameraOffset * layer.motion;
                item.LocalPosition = new(WrapAround(position.X, minMaxLocalXYPosition.X), WrapAround(position.Y, minMaxLocalXYPosition.Y));
            }
        }
    }

    static float WrapAround(float position, float limit) =>
        position > limit ? WrapMargin - limit
        : position < -limit ? limit - WrapMargin
        : position;

    float GetLayerRatio(int layer) => (float)layer / paralaxLayers.Length;
}
