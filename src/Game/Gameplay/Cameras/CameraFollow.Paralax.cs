using Mirevale.Data.AssetRefs;
using Mirevale.Gameplay.Worlds;

namespace Mirevale.Gameplay.Cameras;

/// <summary>Background items such as clouds, scattered around the camera. They drift past as it moves, near ones faster.</summary>
public partial class CameraFollow
{
    /// <summary>Items that leave one side of the area reappear this far inside the opposite edge, in metres.</summary>
    const float WrapMargin = 0.1f;

    public Template paralaxItemTemplate;
    public SceneObject paralaxItemsHolder;
    public ParalaxLayer[] paralaxLayers = [];   // nearest first

    /// <summary>The scale of the items, from 0 (nearest layer) towards 1 (farthest layer).</summary>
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
        Scatter(world);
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
            Scatter(world);
    }

    void Scatter(SO_WorldInfo world)
    {
        Vector2 extent = minMaxLocalXYPosition;
        foreach ((int i, ParalaxLayer layer) in paralaxLayers.Index())
        {
            foreach (SceneObject item in layer.items)
            {
                item.LocalPosition = offset + new Vector2(MRandom.Range(-extent.X, extent.X), MRandom.Range(-extent.Y, extent.Y));
                var visual = item.GetInChildren<SpriteVisual>()!;
                visual.Color = world.ParallaxItemsGradient.Evaluate(GetLayerRatio(i));
                visual.Sprite = MRandom.GetRandom(world.ParallaxItemsSprites);
            }
        }
    }

    void UpdateParalax()
    {
        Vector2 shift = _lastPosition - Object.Position;
        _lastPosition = Object.Position;
        foreach (ParalaxLayer layer in paralaxLayers)
        {
            foreach (SceneObject item in layer.items)
            {
                Vector2 at = item.LocalPosition + shift * layer.motion;
                item.LocalPosition = new(Wrap(at.X, minMaxLocalXYPosition.X), Wrap(at.Y, minMaxLocalXYPosition.Y));
            }
        }
    }

    static float Wrap(float at, float limit) =>
        at > limit ? WrapMargin - limit
        : at < -limit ? limit - WrapMargin
        : at;

    float GetLayerRatio(int layer) => (float)layer / paralaxLayers.Length;
}
