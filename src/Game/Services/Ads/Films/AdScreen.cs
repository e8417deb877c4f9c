using Korvo.Ads.Core;
using Korvo.Audio;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Menus.Shop;

namespace Mirevale.Services.Ads.Films;

/// <summary>Plays an ad on top of everything else. The game is paused and receives no input until the ad closes.</summary>
public partial class AdScreen : UIContainer<AdScreenData>
{
    const float RewindTime = 0.5f,   // seconds (real time) to return to the best moment
        ProductCardTime = 4.5f,   // seconds for which the product is shown
        CheckmarkTime = 0.6f,   // seconds until the ad closes
        WarningTime = 3;   // seconds for which the warning about leaving early is shown

    public Label SecondsText, NameText, SloganText, PriceText;
    public Image ProgressRing;
    public SceneObject SecondsRoot, Checkmark, Warning, Card;
    public CloseButton CloseButton;
    public AudioInfoSO RewindAudioInfo, CardAudioInfo, CheckmarkAudioInfo;

    readonly List<Camera> _cameras = [];
    readonly List<Canvas> _canvases = [];
    readonly TaskCompletionSource<AdShowResponseType> _response = new();
    AdStage _stage;
    double _startTime, _warningEndTime;
    Step _step;

    enum Step { Film, Rewind, Card, End }

    /// <summary>The time left until the reward, in seconds (real time).</summary>
    public float RemainingSeconds => Data.Seconds - ElapsedSeconds;

    public ProductInfo Product => Data.Product;

    float ElapsedSeconds => (float)(Clock.RealNow - _startTime);

    /// <summary>The length of the recorded flight in seconds, cut short if the ad doesn't last long enough.</summary>
    float FilmDuration => Math.Clamp(Data.Seconds - RewindTime - ProductCardTime, 0, Data.Film.Length);

    public static Task<AdShowResponseType> Play(AdScreenData data)
    {
        var screen = Assets.Get<Template>(TemplatePath)!.Create(Game.Inst.Object).GetInChildren<AdScreen>(includeInactive: true)!;
        try
        {
            screen.Show(data);
        }
        catch
        {
            screen.Finish(AdShowResponseType.Error);   // otherwise, the game would remain paused
            throw;
        }
        return screen._response.Task;
    }

    public override void Init() => CloseButton.OnClickEvent += OnCloseClicked;

    public override void OnShow()
    {
        _startTime = Clock.RealNow;
        Clock.Pause(this);
        AudioManager.Instance.ForceDefaultSnapshot(true);
        Scenes.All(_cameras);
        _cameras.RemoveAll(static camera => !camera.Enabled || camera.Target != null);
        Scenes.All(_canvases);
        _canvases.RemoveAll(canvas => !canvas.Enabled || canvas == GetInParents<Canvas>());
        SetGameRenderingPaused(true);
        _stage = AdStage.Build(Data.Film, Data.Product);
        ShowProductInfo();
        OnFrame();
    }

    public override void OnHide()
    {
        Clock.Resume(this);
        AudioManager.Instance.ForceDefaultSnapshot(false);
        SetGameRenderingPaused(false);
        Game.Inst.Object.GetInChildren<AdStage>()?.Object.Destroy();
    }

    public override void OnDispose() => _response.TrySetResult(AdShowResponseType.None);

    protected override void OnFrame()
    {
        if (!IsOpen)
            return;
        Warning.Active = Clock.RealNow < _warningEndTime;
        SecondsText.Text = $"{Math.Ceiling(Math.Max(0, RemainingSeconds)):0}";
        ProgressRing.Fill = Math.Max(0, RemainingSeconds / Data.Seconds);
        if (_step == Step.Film)
            PlayFilm();
        if (_step == Step.Rewind)
            PlayRewind();
        if (_step == Step.Card && RemainingSeconds <= 0)
            ShowCompletion();
    }

    void PlayFilm()
    {
        if (ElapsedSeconds < FilmDuration)
        {
            _stage.Play(ElapsedSeconds);
            return;
        }
        _step = Step.Rewind;
        AudioManager.Instance.Play2D(RewindAudioInfo);
    }

    /// <summary>Rewinds to the best moment of the flight, then shows the product.</summary>
    void PlayRewind()
    {
        float fraction = (ElapsedSeconds - FilmDuration) / RewindTime;
        _stage.ShowFrame(float.Lerp(FilmDuration, Data.Film.BestMomentTime, Math.Min(1, fraction)));
        if (fraction < 1)
            return;
        _step = Step.Card;
        _stage.ShowProductOnly();
        Card.Active = true;
        Card.Scale = new(0.8f);
        Card.TweenScale(Vector2.One, 0.3f).With(Ease.OutBack).InRealTime();
        AudioManager.Instance.Play2D(CardAudioInfo);
    }

    void ShowCompletion()
    {
        _step = Step.End;
        (SecondsRoot.Active, Checkmark.Active, Warning.Active) = (false, true, false);
        Checkmark.PunchScale(new(0.3f), 0.3f).InRealTime();
        AudioManager.Instance.Play2D(CheckmarkAudioInfo);
        this.WaitRealtime(() => Finish(AdShowResponseType.Success), CheckmarkTime);
    }

    void ShowProductInfo()
    {
        NameText.Text = MFormat.ProductName(Data.Product, new());
        SloganText.Text = MFormat.Localize(Data.IsOwned ? "Ads.Owned" : $"Ads.Line.{Data.Film.SloganKey}");
        PriceText.Text = Data.IsOwned ? "" : EconomyManager.Inst.IsForSale(Data.Product) ? MFormat.CurrencyStr(EconomyManager.Inst.GetPaymentOptions(Data.Product.Price).First()) : ShopProductButton.GetRequirementText(Data.Product);
    }

    /// <summary>Warns the player that they won't get the reward. Closes the ad if they click again.</summary>
    void OnCloseClicked()
    {
        if (_step == Step.End)
            return;
        if (Warning.Active)
            Finish(AdShowResponseType.None);
        else
            _warningEndTime = Clock.RealNow + WarningTime;
    }

    void Finish(AdShowResponseType response)
    {
        Hide();
        Object.Parent!.Destroy();
        _response.TrySetResult(response);
    }

    void SetGameRenderingPaused(bool isPaused)
    {
        foreach (Camera camera in _cameras)
            if (camera.Exists())
                camera.Enabled = !isPaused;
        foreach (Canvas canvas in _canvases)
            if (canvas.Exists())
                canvas.Enabled = !isPaused;
    }

    [GeneratedTextKeys("Ads.Line.")]
    static IEnumerable<string> Lines => Assets.All<AdFilm>(AdFilm.Folder).Select(static film => film.SloganKey).Distinct();
}
