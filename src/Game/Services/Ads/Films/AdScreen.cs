using Korvo.Ads.Core;
using Korvo.Audio;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Menus.Shop;

namespace Mirevale.Services.Ads.Films;

/// <summary>Shows a film over everything. Meanwhile the game stands still, and no key or click reaches it.</summary>
public partial class AdScreen : UIContainer<AdScreenData>
{
    /// <summary>In real seconds: until the star stands alone, how long it does, and for what is said beside the cross.</summary>
    const float BackTime = 0.5f, CardTime = 4.5f, TickTime = 0.6f, WarningTime = 3;

    public Label SecondsText, NameText, LineText, PriceText;
    public Image Ring;
    public SceneObject SecondsRoot, Tick, Warning, Card;
    public CloseButton CloseButton;
    public AudioInfoSO BackAudioInfo, CardAudioInfo, TickAudioInfo;

    readonly List<Camera> _cameras = [];
    readonly List<Canvas> _canvases = [];
    readonly TaskCompletionSource<AdShowResponseType> _answer = new();
    AdStage _stage;
    double _begin, _warnedUntil;
    Step _step;

    enum Step { Film, Back, Card, End }

    /// <summary>In real seconds.</summary>
    public float Left => Data.Seconds - Now;

    public ProductInfo Star => Data.Star;

    float Now => (float)(Clock.RealNow - _begin);

    /// <summary>A shorter ad has less of its film.</summary>
    float FilmTime => Math.Clamp(Data.Seconds - BackTime - CardTime, 0, Data.Film.Length);

    public static Task<AdShowResponseType> Play(AdScreenData data)
    {
        var screen = Assets.Get<Template>(TemplatePath)!.Create(Game.Inst.Object).GetInChildren<AdScreen>(includeInactive: true)!;
        try
        {
            screen.Show(data);
        }
        catch
        {
            screen.Finish(AdShowResponseType.Error);   // the game must not stand still for nothing
            throw;
        }
        return screen._answer.Task;
    }

    public override void Init() => CloseButton.OnClickEvent += Leave;

    public override void OnShow()
    {
        _begin = Clock.RealNow;
        Clock.Pause(this);
        AudioManager.Instance.HearClearly(true);
        Scenes.All(_cameras);
        _cameras.RemoveAll(static camera => !camera.Enabled || camera.Target != null);
        Scenes.All(_canvases);
        _canvases.RemoveAll(canvas => !canvas.Enabled || canvas == GetInParents<Canvas>());
        Rest(true);
        _stage = AdStage.Build(Data.Film, Data.Star);
        Draw();
        OnFrame();
    }

    public override void OnHide()
    {
        Clock.Resume(this);
        AudioManager.Instance.HearClearly(false);
        Rest(false);
        Game.Inst.Object.GetInChildren<AdStage>()?.Object.Destroy();
    }

    public override void OnDispose() => _answer.TrySetResult(AdShowResponseType.None);

    protected override void OnFrame()
    {
        if (!IsOpen)
            return;
        Warning.Active = Clock.RealNow < _warnedUntil;
        SecondsText.Text = $"{Math.Ceiling(Math.Max(0, Left)):0}";
        Ring.Fill = Math.Max(0, Left / Data.Seconds);
        if (_step == Step.Film)
            PlayFilm();
        if (_step == Step.Back)
            PlayBack();
        if (_step == Step.Card && Left <= 0)
            End();
    }

    void PlayFilm()
    {
        if (Now < FilmTime)
        {
            _stage.Play(Now);
            return;
        }
        _step = Step.Back;
        AudioManager.Instance.Play2D(BackAudioInfo);
    }

    /// <summary>To its best moment.</summary>
    void PlayBack()
    {
        float share = (Now - FilmTime) / BackTime;
        _stage.Show(float.Lerp(FilmTime, Data.Film.Best, Math.Min(1, share)));
        if (share < 1)
            return;
        _step = Step.Card;
        _stage.ShowAlone();
        Card.Active = true;
        Card.Scale = new(0.8f);
        Card.TweenScale(Vector2.One, 0.3f).With(Ease.OutBack).InRealTime();
        AudioManager.Instance.Play2D(CardAudioInfo);
    }

    void End()
    {
        _step = Step.End;
        (SecondsRoot.Active, Tick.Active, Warning.Active) = (false, true, false);
        Tick.PunchScale(new(0.3f), 0.3f).InRealTime();
        AudioManager.Instance.Play2D(TickAudioInfo);
        this.WaitRealtime(() => Finish(AdShowResponseType.Success), TickTime);
    }

    void Draw()
    {
        NameText.Text = MFormat.ProductName(Data.Star, new());
        LineText.Text = MFormat.Localize(Data.IsOwned ? "Ads.Owned" : $"Ads.Line.{Data.Film.Line}");
        PriceText.Text = Data.IsOwned ? "" : EconomyManager.Inst.IsForSale(Data.Star) ? MFormat.CurrencyStr(EconomyManager.Inst.Offered(Data.Star.Price).First()) : ShopProductButton.Demand(Data.Star);
    }

    /// <summary>The first press only says what a second one means.</summary>
    void Leave()
    {
        if (_step == Step.End)
            return;
        if (Warning.Active)
            Finish(AdShowResponseType.None);
        else
            _warnedUntil = Clock.RealNow + WarningTime;
    }

    void Finish(AdShowResponseType answer)
    {
        Hide();
        Object.Parent!.Destroy();
        _answer.TrySetResult(answer);
    }

    void Rest(bool rests)
    {
        foreach (Camera camera in _cameras)
            if (camera.Exists())
                camera.Enabled = !rests;
        foreach (Canvas canvas in _canvases)
            if (canvas.Exists())
                canvas.Enabled = !rests;
    }

    [TextFamily("Ads.Line.")]
    static IEnumerable<string> Lines => Assets.All<AdFilm>(AdFilm.Folder).Select(static film => film.Line).Distinct();
}
