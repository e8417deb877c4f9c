using Mirevale.Data;
using Mirevale.Data.AssetRefs;
using Mirevale.Ui.Screens.Notifications;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Workshop.Browser;

/// <summary>A form for searching maps. The search itself is up to the screen that opened the form.</summary>
public partial class SearchMapScreen : UIContainer<SearchMapScreenData>
{
    public MButton CloseButton, SearchButton, ResetButton, TagsButton;
    public TextField SearchField, CreatorField;
    public MapTagListDrawer TagsDrawer;
    public SearchOption SortOption, DirectionOption, PeriodOption, LanguageOption;

    readonly EngineLogger _log = new("SearchMapScreen");
    List<MapSortByInfo> _sortInfos;
    bool _hasInvalidInput, _isSubmitted;

    MapSearchArgs Args => Data.Args;
    LanguageInfo? Language => Game.contentManager.LanguageInfos.Find(info => info.LanguageCode == Args.Lang);

    public override void Init()
    {
        _sortInfos = Assets.All<MapSortByInfo>("Content/SortBy");
        CloseButton.OnClickEvent += Hide;
        SearchButton.OnClickEvent += () =>
        {
            _isSubmitted = true;
            Hide();
        };
        ResetButton.OnClickEvent += Reset;
        SearchField.EditingEnded += SetSearchText;
        CreatorField.EditingEnded += SetCreator;
        SearchField.Submitted += () => SubmitSearch(SearchField);
        CreatorField.Submitted += () => SubmitSearch(CreatorField);
        TagsButton.OnClickEvent += () => MapTagDialog.Open(Args.Tags, Draw);
        LanguageOption.Button.OnClickEvent += () => ScreenUtils.ChooseLanguageScreen(Language == null ? null : [Language], 0, language => UpdateArgs(() => Args.Lang = language?.LanguageCode));
        SortOption.Button.OnClickEvent += () => AskForOption(_sortInfos.ConvertAll(static info => CreateOption($"{info.Sort}", info.Id, info.Icon)), $"{Args.Sort}", id => Args.Sort = Enum.Parse<MapSortStrategy>(id));
        DirectionOption.Button.OnClickEvent += () => AskForOption([CreateDirectionOption(SortDirection.Ascending), CreateDirectionOption(SortDirection.Descending)], $"{Args.SortDirection}", id => Args.SortDirection = Enum.Parse<SortDirection>(id));
        PeriodOption.Button.OnClickEvent += () => AskForOption([.. Enum.GetValues<SearchPeriod>().Reverse().Select(CreatePeriodOption)], $"{Args.SearchPeriod}", id => Args.SearchPeriod = Enum.Parse<SearchPeriod>(id));
        State.OnChanged += (_, state) =>
        {
            if (state == UIContainerState.IsShown)
                SearchField.StartEditing();
        };
    }

    public override void OnShow() => Draw();

    /// <summary>Starts the search if the player has changed something or pressed the search button.</summary>
    public override void OnHide()
    {
        SearchField.EndEditing();
        CreatorField.EndEditing();
        Data.OnCloseEvent?.Invoke(Args, _isSubmitted || Args.GetHashCode() != Data.InitialHash);
        _log.Info($"Search: {JsonUtils.Serializer.Serialize(Args)}");
    }

    void Reset()
    {
        Args.Tags.Clear();
        (Args.CreatorId, Args.Lang, Args.SearchString, Args.Sort, Args.SortDirection) = (null, null, null, MapSortStrategy.WeightedRating, SortDirection.Descending);
        Draw();
    }

    void Draw()
    {
        SearchField.SetWithoutNotify(Args.SearchString ?? "");
        CreatorField.SetWithoutNotify(Args.CreatorId is { } creator ? MFormat.PlayerId(creator) : "");
        TagsDrawer.Draw(Args.Tags);
        LanguageOption.Draw(Language == null ? MFormat.Localize("Search.AnyLanguage") : MFormat.LanguageName(Language.LanguageCode), Language?.Icon ?? Assets.Get<Sprite>("UI/icons#world"));
        MapSortByInfo? sort = _sortInfos.Find(info => info.Sort == Args.Sort);
        SortOption.Draw(MFormat.Localize(sort?.Id), sort?.Icon);
        BasicOption direction = CreateDirectionOption(Args.SortDirection), period = CreatePeriodOption(Args.SearchPeriod);
        DirectionOption.Draw(direction.LocalizedName, direction.Icon);
        PeriodOption.Draw(period.LocalizedName, Assets.Get<Sprite>("UI/icons#calendar"));
    }

    void UpdateArgs(Action update)
    {
        update();
        Draw();
    }

    void SetSearchText(string text)
    {
        TextValidatorResult result = new TextValidator_Relaxed().Validate(text, new() { MinLength = 0, AllowEmptyString = true, NameOfTheThing = MFormat.Localize("Text") });
        _hasInvalidInput = result.Result != TextValidateResultType.Success;
        if (_hasInvalidInput)
            ShowError(MFormat.TextValidationConstraint(result));
        else
            Args.SearchString = text == "" ? null : text;
    }

    void SetCreator(string text)
    {
        int? id = PlayerIdParser.Read(text);
        _hasInvalidInput = text != "" && id == null;
        if (_hasInvalidInput)
            ShowError(MFormat.Localize("Search.CreatorIdFormat"));
        else
            Args.CreatorId = id;
    }

    /// <summary>Shows why the input is invalid, and restores the previous value.</summary>
    void ShowError(string message)
    {
        Draw();
        UINotificationManager.inst.Create(message, MAssets.Colors.TextNotificationRed, "Default");
    }

    void SubmitSearch(TextField field)
    {
        if (_hasInvalidInput)
            field.StartEditing();
        else
            SearchButton.Click();
    }

    void AskForOption(List<BasicOption> options, string currentId, Action<string> setValue) => ScreenManager.inst.Create(new SelectionScreenData
    {
        Title = MFormat.Localize("PickOptionTitle"),
        Options = [.. options],
        DefaultOptions = [.. options.Where(option => option.Id == currentId)],
        OnConfirmEvent = chosen => UpdateArgs(() => setValue(((BasicOption)chosen[0]).Id)),
    });

    static BasicOption CreateDirectionOption(SortDirection direction) =>
        CreateOption($"{direction}", $"SortDirection.{direction}", Assets.Get<Sprite>(direction == SortDirection.Ascending ? "UI/icons#up" : "UI/icons#down"));

    static BasicOption CreatePeriodOption(SearchPeriod period) => CreateOption($"{period}", $"SearchPeriod.{period}");

    static BasicOption CreateOption(string id, string key, Sprite? icon = null) => new() { Id = id, LocalizedName = MFormat.Localize(key), Icon = icon, TemplateId = icon == null ? "TextOnly" : "" };

    [GeneratedTextKeys("SortDirection.")]
    static IEnumerable<string> Directions => Enum.GetNames<SortDirection>();

    [GeneratedTextKeys("SearchPeriod.")]
    static IEnumerable<string> Periods => Enum.GetNames<SearchPeriod>();
}
