using Mirevale.Gameplay.Worlds;

namespace Mirevale.Gameplay.Cameras;

static class CameraTemplates
{
    /// <summary>Creates the camera for every level, with clouds around it.</summary>
    [Template("Prefabs/View/CameraFollow")]
    internal static SceneObject BuildFollowCamera()
    {
        var camera = new Camera
        {
            Order = -1,   // the camera outlives its level, so the cameras of other scenes have to draw over it
            MinAspect = 16f / 9,   // the aspect ratio that levels and cutscenes are designed for
            ExtraHeightBelow = 0.15f,   // in tall windows, show more sky rather than more ground, because the ground has a limited depth
        };
        var clouds = new SceneObject("clouds", position: new(0, 4));
        var shade = new MeshVisual { Mesh = LevelParts.CreateRectangle(new(new(-100), new(100))), Order = -900, Enabled = false };   // in front of the whole background
        return new("CameraFollow")
        {
            camera,
            new CameraFollow
            {
                cam = camera,
                DefaultFollowOffset = new(4, 2),
                postProcessMaterial = Assets.Get<Shader>("FX/Camera")!,
                paralaxItemTemplate = Assets.Get<Template>("Prefabs/View/Cloud")!,
                paralaxItemsHolder = clouds,
                paralaxLayers = [new() { motion = 0.06f, itemsCount = 14 }, new() { motion = 0.04f, itemsCount = 16 }],
                paralaxItemsSizeCurve = new(new CurveKey(0, 1), new CurveKey(1, 0.4f)),
                minMaxLocalXYPosition = new(40, 7),
                Shade = shade,
            },
            clouds, new SceneObject("shade") { shade },
        };
    }

    /// <summary>Creates a purely decorative picture, e.g. a bush, a sign or water.</summary>
    [Template("Prefabs/View/Picture")]
    static SceneObject BuildPicture() => new("picture") { new SpriteVisual { Order = -70 }, new DaylightTint() };

    [Template("Prefabs/View/Cloud")]
    static SceneObject BuildCloud() => new("cloud") { new SpriteVisual { Order = -10_000 } };
}
