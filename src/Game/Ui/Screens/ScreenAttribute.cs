using Mirevale.Data.AssetRefs;

namespace Mirevale.Ui.Screens;

/// <summary>Marks a method that creates a screen. <see cref="ScreenManager"/> calls it to show data of the given type.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ScreenAttribute(Type dataType) : Attribute
{
    public Type DataType => dataType;

    [AtStart]
    static void RegisterAll()
    {
        foreach (MarkedMember builder in MarkedMember.All<ScreenAttribute>())
        {
            string fullName = builder.FirstArgument.Split(',')[0], dataType = fullName[(fullName.LastIndexOfAny(['.', '+']) + 1)..];
            var template = new AssetRef<Template> { path = "Prefabs/UI/Screens/" + dataType };
            Templates.Add(template.path, () => builder.CreateDelegate<Func<SceneObject>>()());
            Assets.Add(ScreenManager.InfoFolder + dataType, () => new UIContainerInfo { Name = dataType, TemplateRef = template });
        }
    }
}
