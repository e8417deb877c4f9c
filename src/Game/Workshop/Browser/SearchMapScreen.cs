using Mirevale.Data;
using Mirevale.Data.AssetRefs;
using Mirevale.Ui.Screens.Notifications;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Workshop.Browser;

/// <summary>Puts a search together. Whoever opened it sends it.</summary>
public partial class SearchMapScreen : UIContainer<SearchMapScreenData>
{
    public MButton CloseButton, SearchButton, ResetButton, TagsButton;
    public TextField SearchField, CreatorField;
    public MapTagListDrawer TagsDrawer;
    public SearchOption SortOption, DirectionOption, PeriodOption, LanguageOption;

    readonly EngineLogger _log = new("SearchMapScreen");
    List<MapSortByInfo> _sorts;
    bool _isRefused, _isAskedFor;

    MapSearchArgs Args => Data.Args;
    LanguageInfo? Language => Game.contentManager.LanguageInfos.Find(info => info.LanguageCode == Args.Lang);

    public override void Init()
    {
        _sorts = Assets.All<MapSortByInfo>("Content/SortBy");
        CloseButton.OnClickEvent += Hide;
        SearchButton.OnClickEvent += () =>
        {
            _isAskedFor = true;
            Hide();
        };
        ResetButton.OnClickEvent += Reset;
        SearchField.Ended += ReadText;
        CreatorField.Ended += ReadCreator;
        SearchField.Submitted += () => Go(SearchField);
        CreatorField.Submitted += () => Go(CreatorField);
        TagsButton.OnClickEvent += () => TagChoice.Open(Args.Tags, Draw);
        LanguageOption.Button.OnClickEvent += () => ScreenUtils.ChooseLanguageScreen(Language == null ? null : [Language], 0, language => Change(() => Args.Lang = language?.LanguageCode));
        SortOption.Button.OnClickEvent += () => Choose(_sorts.ConvertAll(static info => Option($"{info.Sort}", info.Id, info.Icon)), $"{Args.Sort}", id => Args.Sort = Enum.Parse<MapSortStrategy>(id));
        DirectionOption.Button.OnClickEvent += () => Choose([Direction(SortDirection.Ascending), Direction(SortDirection.Descending)], $"{Args.SortDirection}", id => Args.SortDirection = Enum.Parse<SortDirection>(id));
        PeriodOption.Button.OnClickEvent += () => Choose([.. Enum.GetValues<SearchPeriod>().Reverse().Select(Period)], $"{Args.SearchPeriod}", id => Args.SearchPeriod = Enum.Parse<SearchPeriod>(id));
        State.OnChanged += (_, state) =>
        {
            if (state == UIContainerState.IsShown)
                SearchField.Edit();
        };
    }

    public override void OnShow() => Draw();

    /// <summary>Also without a change he sees what he has asked for.</summary>
    public override void OnHide()
    {
        SearchField.End();
        CreatorField.End();
        Data.OnCloseEvent?.Invoke(Args, _isAskedFor || Args.GetHashCode() != Data.InitialHash);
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
        SearchField.SetQuietly(Args.SearchString ?? "");
        CreatorField.SetQuietly(Args.CreatorId is { } creator ? MFormat.PlayerId(creator) : "");
        TagsDrawer.Draw(Args.Tags);
        LanguageOption.Draw(Language == null ? MFormat.Localize("Search.AnyLanguage") : MFormat.LanguageName(Language.LanguageCode), Language?.Icon ?? Assets.Get<Sprite>("UI/icons#world"));
        MapSortByInfo? sort = _sorts.Find(info => info.Sort == Args.Sort);
        SortOption.Draw(MFormat.Localize(sort?.Id), sort?.Icon);
        BasicOption direction = Direction(Args.SortDirection), period = Period(Args.SearchPeriod);
        DirectionOption.Draw(direction.LocalizedName, direction.Icon);
        PeriodOption.Draw(period.LocalizedName, Assets.Get<Sprite>("UI/icons#calendar"));
    }

    void Change(Action change)
    {
        change();
        Draw();
    }

    void ReadText(string text)
    {
        TextValidatorResult result = new TextValidator_Relaxed().Validate(text, new() { MinLength = 0, AllowEmptyString = true, NameOfTheThing = MFormat.Localize("Text") });
        _isRefused = result.Result != TextValidateResultType.Success;
        if (_isRefused)
            Refuse(MFormat.TextValidationConstraint(result));
        else
            Args.SearchString = text == "" ? null : text;
    }

    void ReadCreator(string text)
    {
        int? id = PlayerNumber.Read(text);
        _isRefused = text != "" && id == null;
        if (_isRefused)
            Refuse(MFormat.Localize("Search.CreatorIdFormat"));
        else
            Args.CreatorId = id;
    }

    /// <summary>What counted before counts on, and is seen again.</summary>
    void Refuse(string why)
    {
        Draw();
        UINotificationManager.inst.Create(why, MAssets.Colors.TextNotificationRed, "Default");
    }

    void Go(TextField from)
    {
        if (_isRefused)
            from.Edit();
        else
            SearchButton.Click();
    }

    void Choose(List<BasicOption> options, string current, Action<string> write) => ScreenManager.inst.Create(new SelectionScreenData
    {
        Title = MFormat.Localize("PickOptionTitle"),
        Options = [.. options],
        DefaultOptions = [.. options.Where(option => option.Id == current)],
        OnConfirmEvent = chosen => Change(() => write(((BasicOption)chosen[0]).Id)),
    });

    static BasicOption Direction(SortDirection direction) =>
        Option($"{direction}", $"SortDirection.{direction}", Assets.Get<Sprite>(direction == SortDirection.Ascending ? "UI/icons#up" : "UI/icons#down"));

    static BasicOption Period(SearchPeriod period) => Option($"{period}", $"SearchPeriod.{period}");

    static BasicOption Option(string id, string key, Sprite? icon = null) => new() { Id = id, LocalizedName = MFormat.Localize(key), Icon = icon, TemplateId = icon == null ? "Word" : "" };

    [GeneratedTextKeys("SortDirection.")]
    static IEnumerable<string> Directions => Enum.GetNames<SortDirection>();

    [GeneratedTextKeys("SearchPeriod.")]
    static IEnumerable<string> Periods => Enum.GetNames<SearchPeriod>();
}
