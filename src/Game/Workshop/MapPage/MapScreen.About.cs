namespace Mirevale.Workshop.MapPage;

/// <summary>Handles the map's description and tags.</summary>
public partial class MapScreen
{
    void DrawAbout()
    {
        bool isOwn = Meta.CanEdit, isDescribed = !string.IsNullOrEmpty(Meta.Description);
        DescriptionText.Text = isDescribed ? RichText.Escape(Meta.Description!) : isOwn ? MFormat.Localize("MapScreen.NoDescription") : "";
        DescriptionText.Color = isDescribed ? Palette.Cream : Palette.Muted;
        foreach (MButton button in new[] { EditNameButton, DescribeButton, TagsButton })
            button.EnableRootGO(isOwn);
        TagsDrawer.Draw(Meta.Tags);
    }

    async Task SaveMeta()
    {
        await Map.SaveMeta();
        if (this.Exists())
            Draw();
    }
}
