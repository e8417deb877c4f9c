using Mirevale.Menus.Main;
using Mirevale.Menus.Settings;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Menus.Leaderboard;

/// <summary>Ranks players by their results this week or of all time, either worldwide or within one language.</summary>
public partial class LeaderboardScreen : UIContainer<LeaderboardScreenData>
{
    const int PodiumSize = 3;
    const float LanguageSyncDelay = 1;   // seconds (real time); gives the server time to learn the new language

    static readonly LeaderboardPeriod[] Periods = [LeaderboardPeriod.Week, LeaderboardPeriod.All];   // in the order of the tabs

    /// <summary>The selected filters. They're static, so they last until the game closes.</summary>
    static MReactiveProperty<LeaderboardType> _propType;
    static MReactiveProperty<LeaderboardPeriod> _propPeriod;
    static MReactiveProperty<string?> _propLang;

    /// <summary>The player's language when the screen last checked it. If the player has changed it since, a leaderboard filtered by the old language switches to the new one.</summary>
    static string? _playerLang;

    public MButton CloseButton;
    public NamedTabs TypeButtons;
    public NamedTabs PeriodButtons;
    public MButton LangButton;
    public Sprite WorldwideIcon;
    public SceneObject WeekEndsInGroup;
    public Countdown WeekEndsInText;

    public Podium Podium;
    public SceneObject Container;
    public Template LeaderboardItemTemplate;
    public LeaderboardItemDrawer RequesteeItem;
    public SceneObject LoadingObject;
    public SceneObject NoResultsObject;
    public Label NoResultsText;
    public SceneObject NoOtherPlayersObject;   // shown if there are no other players on the leaderboard
    public MButton PlayWithFriendsButton;

    readonly List<LeaderboardItemDrawer> _drawers = [];
    bool _didInit;

    public MReactiveProperty<bool> IsLoading { get; } = new(false);

    static Client Client => Network.ApiClient!;

    static LanguageInfo? Language => Game.contentManager.LanguageInfos.Find(static language => language.LanguageCode == _propLang.Value);   // null for all languages

    static (LeaderboardType, LeaderboardPeriod, string?) Filter => (_propType.Value, _propPeriod.Value, _propLang.Value);

    public override void Init()
    {
        _propType ??= new(LeaderboardType.Coins);
        _propPeriod ??= new(LeaderboardPeriod.Week);
        UpdateLanguageFilter();
        CloseButton.OnClickEvent += Hide;
        LangButton.OnClickEvent += ChooseLanguage;
        PlayWithFriendsButton.OnClickEvent += static () => ScreenManager.inst.Create(new SettingsScreenData { OpensAccountTab = true });
        TypeButtons.Init();
        TypeButtons.CreateTabs([("Leaderboard.Coins", "coin"), ("Leaderboard.Kills", "foe"), ("Leaderboard.Downloads", "download")]);
        TypeButtons.OnSelectedChanged += static (type, _) => _propType.Value = (LeaderboardType)type;
        PeriodButtons.Init();
        PeriodButtons.CreateTabs([("Leaderboard.ThisWeek", ""), ("Leaderboard.AllTime", "")]);
        PeriodButtons.OnSelectedChanged += static (index, _) => _propPeriod.Value = Periods[index];
        this.Observe(IsLoading, (_, isLoading) => LoadingObject.Active = isLoading);
        this.Observe(_propType, (_, type) => ApplyFilter(() => TypeButtons.Select((int)type, forceNotify: false)));
        this.Observe(_propPeriod, (_, period) => ApplyFilter(() => PeriodButtons.Select(Array.IndexOf(Periods, period), forceNotify: false)));
        this.Observe(_propLang, (_, _) => ApplyFilter(DrawLanguage));
        this.Observe(Client.IsLoggedIn, (_, _) => ApplyFilter(null));
        this.Observe(Game.Localization.OnLanguageChanged, () => this.WaitRealtime(OnPlayerLanguageChanged, LanguageSyncDelay));
        _didInit = true;
    }

    public override void OnShow() => Request(isOpening: true).Forget();

    public override void OnHide()
    {
    }

    void OnPlayerLanguageChanged()
    {
        UpdateLanguageFilter();
        ApplyFilter(DrawLanguage);
    }

    static void UpdateLanguageFilter()
    {
        string? ownLanguage = Client.PlayerManager.Current!.Lang;
        _propLang ??= new(ownLanguage);
        if (_playerLang != null && _propLang.Value == _playerLang)
            _propLang.Value = ownLanguage;
        _playerLang = ownLanguage;
    }

    void ApplyFilter(Action? draw)
    {
        draw?.Invoke();
        if (_didInit && IsOpen)
            Request().Forget();
    }

    void DrawLanguage()
    {
        LangButton.SetIcon(Language?.Icon ?? WorldwideIcon);
        LangButton.SetText(Language == null ? MFormat.Localize("Leaderboard.Worldwide") : MFormat.LanguageName(Language.LanguageCode), Color.White);
    }

    static void ChooseLanguage() => ScreenUtils.ChooseLanguageScreen(Language == null ? null : [Language], 0, static language => _propLang.Value = language?.LanguageCode);

    /// <summary>Loads the leaderboard. Starts over if the player changes a filter before the response arrives.</summary>
    async Task Request(bool isOpening = false)
    {
        if (IsLoading.Value)
            return;
        IsLoading.Value = true;
        Clear();
        (LeaderboardType Type, LeaderboardPeriod Period, string? Lang) requested;
        LeaderboardGetResponse? board;
        do
        {
            requested = Filter;
            board = await Load(new() { Type = requested.Type, Period = requested.Period, Lang = requested.Lang });
            if (isOpening && requested == Filter && board?.Players is { Count: 0 })
                _propPeriod.Value = LeaderboardPeriod.All;   // early on Mondays, nobody has scored yet
        }
        while (this.Exists() && requested != Filter);
        if (!this.Exists())
            return;
        IsLoading.Value = false;
        Draw(board, requested.Type);
    }

    /// <summary>Requests a leaderboard. Returns null if the player can't be logged in or the server doesn't respond.</summary>
    static async Task<LeaderboardGetResponse?> Load(LeaderboardArgs args)
    {
        if (!InternetChecker.Inst.IsConnected.Value)
            return null;
        await Client.TryToLogin("", needsFullAccount: false, isUserInitiated: false);
        return Client.IsLoggedIn.Value ? (await Client.LeaderboardGet(new() { Args = args })).Value : null;
    }

    void Clear()
    {
        foreach (LeaderboardItemDrawer row in _drawers)
            row.Object.Destroy();
        _drawers.Clear();
        foreach (SceneObject part in (ReadOnlySpan<SceneObject>)[NoResultsObject, RequesteeItem.Object, NoOtherPlayersObject, WeekEndsInGroup])
            part.Active = false;
        Podium.Draw([], default);
    }

    void Draw(LeaderboardGetResponse? board, LeaderboardType type)
    {
        if (board?.Players is not { Count: > 0 } players)
        {
            NoResultsObject.Active = true;
            NoResultsText.Text = MFormat.Localize(board != null ? "Leaderboard.Nobody" : Client.IsSignedOut ? "Account.SignInAnew" : "Leaderboard.NoAnswer");
            return;
        }
        WeekEndsInGroup.Active = board.WeekStart != default;
        WeekEndsInText.Start(board.WeekStart.AddDays(7));
        Podium.Draw(players, type);
        foreach (LeaderboardPlayerModel player in players.Skip(PodiumSize))
        {
            var row = LeaderboardItemTemplate.Create<LeaderboardItemDrawer>(Container);
            row.Draw(player, type);
            _drawers.Add(row);
        }
        DrawPlayerRow(board.Requestee, players, type);
    }

    /// <summary>Shows the player's own row if they have a score and the language filter includes them. Their rank doesn't tell, because it's 0 both for the winner and for players without a score.</summary>
    void DrawPlayerRow(LeaderboardPlayerModel? ownEntry, List<LeaderboardPlayerModel> players, LeaderboardType type)
    {
        bool isRanked = ownEntry != null && (ownEntry.Rank > 0 || players[0].PlayerId == ownEntry.PlayerId), isListed = _propLang.Value == null || _propLang.Value == Client.PlayerManager.Current!.Lang;
        NoOtherPlayersObject.Active = isRanked && players.Count == 1;
        RequesteeItem.Object.Active = isRanked && isListed;
        if (isRanked)
            RequesteeItem.Draw(ownEntry!, type);
    }

    [AtStart]
    static void ResetFilter() => (_propType, _propPeriod, _propLang, _playerLang) = (null!, null!, null!, null);

    [MenuEntry]
    static MenuEntry Entry() => new(MenuArea.Capsule, InputAction.Leaderboard, "ranking", Open) { MinWins = 3, GetBadgeText = static () => Game.Data.Gameplay.MenuClick_Leaderboard ? null : "" };

    static void Open()
    {
        Game.Data.Gameplay.MenuClick_Leaderboard = true;
        MainMenuCanvas.inst?.Draw();
        ScreenManager.inst.Create(new LeaderboardScreenData());
    }
}
