using Mirevale.Data.AssetRefs;

namespace Mirevale.Ui.Screens;

/// <summary>Marks the method that builds a screen: <see cref="ScreenManager"/> opens it for data of this class.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ScreenAttribute(Type data) : Attribute
{
    public Type Data => data;

    [AtStart]
    static void RegisterAll()
    {
        foreach (MarkedMember builder in MarkedMember.All<ScreenAttribute>())
        {
            string fullName = builder.Text.Split(',')[0], data = fullName[(fullName.LastIndexOfAny(['.', '+']) + 1)..];
            var template = new AssetRef<Template> { path = "Prefabs/UI/Screens/" + data };
            Templates.Add(template.path, () => builder.Call<Func<SceneObject>>()());
            Assets.Add(ScreenManager.InfoFolder + data, () => new UIContainerInfo { Name = data, TemplateRef = template });
        }
    }
}
