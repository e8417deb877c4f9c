namespace Mirevale.Workshop.MapPage;

/// <summary>What its maker says about the map.</summary>
public partial class MapScreen
{
    void DrawAbout()
    {
        bool isOwn = Meta.CanEdit, isDescribed = !string.IsNullOrEmpty(Meta.Description);
        DescriptionText.Text = isDescribed ? RichText.Escape(Meta.Description!) : isOwn ? MFormat.Localize("MapScreen.NoDescription") : "";
        DescriptionText.Color = isDescribed ? Paint.Cream : Paint.Quiet;
        foreach (MButton button in new[] { EditNameButton, DescribeButton, TagsButton })
            button.EnableRootGO(isOwn);
        TagsDrawer.Draw(Meta.Tags);
    }

    async Task SaveMeta()
    {
        await Map.SaveAbout();
        if (this.Exists())
            Draw();
    }
}
