using Mirevale.Maps.Storage;
using Mirevale.Ui.Screens.Selection;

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

    void ChooseTags()
    {
        List<ISelectableOption> options = [.. Game.References!.MapTags.Select(static tag => new BasicOption { Id = tag.Id, LocalizedName = MFormat.MapTagName(tag.Id), TemplateId = "Word" })];
        ScreenManager.inst.Create(new SelectionScreenData
        {
            Title = MFormat.Localize("MapTags.Title"),
            Options = options,
            DefaultOptions = [.. Meta.Tags.Select(id => options.Find(option => ((BasicOption)option).Id == id)).OfType<ISelectableOption>()],
            MinSelected = 0,
            MaxSelected = GameCommon.MaxTagsPerMap,
            OnConfirmEvent = chosen =>
            {
                Meta.Tags.Clear();
                Meta.Tags.AddRange(chosen.Select(static option => ((BasicOption)option).Id));
                SaveMeta().Forget();
            },
        });
    }

    void DrawAbout()
    {
        bool isOwn = Meta.CanEdit, isDescribed = !string.IsNullOrEmpty(Meta.Description);
        DescriptionText.Text = isDescribed ? RichText.Escape(Meta.Description!) : isOwn ? MFormat.Localize("MapScreen.NoDescription") : "";
        DescriptionText.Color = isDescribed ? Paint.Cream : Paint.Quiet;
        foreach (MButton button in new[] { EditNameButton, DescribeButton, TagsButton })
            button.EnableRootGO(isOwn);
        TagsContainer.DestroyAllChildren();
        foreach (MapTagDescription known in Game.References!.MapTags.Where(tag => Meta.Tags.Contains(tag.Id)))
        {
            Label tag = Make.Tag();
            tag.Text = MFormat.MapTagName(known.Id);
            TagsContainer.Add(((Element)tag).Object);
        }
    }

    async Task SaveMeta()
    {
        await Map.Meta.SaveToFile();
        MapManager.inst.TellChanged();
        if (this.Exists())
            Draw();
    }
}
