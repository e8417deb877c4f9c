using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.MapPage;

/// <content>What its maker says about the map.</content>
public partial class MapScreen
{
    void Rename() => AskForText("Screen.RenameMap.Title", "MapName", Meta.Name, GameCommon.MinMapNameLength, GameCommon.MaxMapNameLength, name => Meta.Name = name);

    void Describe() =>
        AskForText("MapScreen.Describe", "MapDescription", Meta.Description, GameCommon.MinDescriptionLength, GameCommon.MaxDescriptionLength, text => Meta.Description = text);

    void AskForText(string title, string thing, string? now, int least, int most, Action<string> write) => ScreenManager.inst.Create(new EnterTextScreenData
    {
        TitleText = MFormat.Localize(title),
        DefaultValue = now ?? "",
        Validator = new TextValidator_Relaxed(),
        ValidationArgs = new() { MinLength = least, MaxLength = most, AllowEmptyString = least == 0, NameOfTheThing = MFormat.Localize(thing) },
        ResultCallback = result =>
        {
            if (!result.Success)
                return;
            write(result.Value ?? "");
            SaveMeta().Forget();
        },
    });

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
        await Map.Meta.SaveToFile();
        MapManager.inst.TellChanged();
        if (this.Exists())
            Draw();
    }
}
