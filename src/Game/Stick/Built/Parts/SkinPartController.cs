using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.Stick.Built.Parts;

/// <summary>Draws one part of a limb. Each class of part has its own template.</summary>
public abstract class SkinPartController : Component
{
    static readonly EngineLogger _log = new("SkinPartController");

    public SkinPartModel? PartModel { get; private set; }

    /// <summary>The class of the parts this controller draws, not including subclasses.</summary>
    public abstract Type SkinPartModelType { get; }

    /// <summary>Draws all parts of a limb, skipping any without a template.</summary>
    public static void CreateParts(SceneObject limb, StickLimbDescription description)
    {
        foreach (SkinPartModel part in description.Parts)
        {
            if (Game.contentManager.SkinPartControllers.Find(controller => controller.SkinPartModelType == part.GetType()) is not { } prototype)
            {
                _log.Error($"Prefab for part '{part.PartType}' limb '{description.Id}' is not found");
                continue;
            }
            var controller = prototype.Object.Template!.Create<SkinPartController>(limb);
            controller.Init(part);
            controller.Apply();
        }
    }

    public virtual void Init(SkinPartModel part) => PartModel = part;

    public virtual void Apply() => Object.LocalTransform = new(PartModel!.Position, PartModel.Rotation, Flipped: false, PartModel.Scale);
}
