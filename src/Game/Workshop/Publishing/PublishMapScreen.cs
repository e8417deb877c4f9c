using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.Profiles;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Workshop.Publishing;

/// <summary>The maker completes what others learn about his map, and publishes it.</summary>
public partial class PublishMapScreen : UIContainer<PublishMapScreenData>
{
    const float ErrorPunch = 0.15f, ErrorSeconds = 0.2f;

    public MButton CloseButton, PublishButton, FileButton, PictureButton, TagsButton, LanguageButton;
    public TextField DescriptionInput, PriceInput;
    public Label ErrorText, LengthText, PriceRangeText, NoTagsText, InvitationText, PublishingCapText;
    public SceneObject PriceGroup;
    public MapPreviewDrawer Preview;
    public MapTagListDrawer TagsDrawer;
    public ProfileIconController MakerIcon;
    public ProfileNameController MakerName;

    readonly TextValidator_Relaxed _descriptionValidator = new();

    /// <summary>What is wrong with the description and the price.</summary>
    readonly OrderedDictionary<string, string> _errors = [];

    bool _didPublish;

    MapController Map => Data.Map;
    MetaModel Meta => Map.Model.Meta;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        PublishButton.OnClickEvent += Publish;
        FileButton.OnClickEvent += () => FileForFriends.Save(Map).Forget();
        PictureButton.OnClickEvent += TakePicture;
        TagsButton.OnClickEvent += () => TagChoice.Open(Meta.Tags, Note);
        LanguageButton.OnClickEvent += () => ScreenUtils.ChooseLanguageScreen([Game.contentManager.GetLanguageInfo(Meta.Lang ?? "")!], 1, language =>
        {
            Meta.Lang = language!.LanguageCode;
            Note();
        });
        DescriptionInput.Changed += ShowLength;
        DescriptionInput.Ended += Describe;
        PriceInput.Ended += SetPrice;
        PriceInput.SetQuietly(Meta.PublishingPrice == 0 ? "" : $"{Meta.PublishingPrice}");
        MakerIcon.Init(Network.ApiClient!.PlayerManager);
        MakerName.Init(Network.ApiClient.PlayerManager);
        DescriptionIsValid(Meta.Description);
        PriceIsValid(Meta.PublishingPrice);
    }

    public override void OnShow()
    {
        bool hasPicture = Map.HasCustomIcon;
        PictureButton.EnableRootGO(!hasPicture);
        InvitationText.Text = MFormat.Localize(hasPicture ? "PublishMap.Ready" : "PublishMap.NoPicture");
        Preview.Draw(Map);
        DescriptionInput.SetQuietly(Meta.Description ?? "");
        Draw();
    }

    public override void OnHide() => Data.OnHide?.Invoke(_didPublish);

    public bool DescriptionIsValid(string? description)
    {
        TextValidatorResult result = _descriptionValidator.Validate(description, new()
        {
            MinLength = GameCommon.MinDescriptionLength, MaxLength = GameCommon.MaxDescriptionLength, AllowEmptyString = true, NameOfTheThing = MFormat.Localize("MapDescription"),
        });
        return Check("description", result.Result == TextValidateResultType.Success, MFormat.TextValidationConstraint(result));
    }

    public bool PriceIsValid(int price) => Check("price", price is >= GameCommon.MinMapPrice and <= GameCommon.MaxMapPrice,
        MFormat.Localize("PriceMinMax", GameCommon.MinMapPrice, GameCommon.MaxMapPrice, MFormat.CurrencyIconStr(CurrencyType.Coins)));

    public void AddError(string id, string text)
    {
        _errors[id] = text;
        UpdateError();
    }

    public void RemoveError(string id)
    {
        _errors.Remove(id);
        UpdateError();
    }

    bool Check(string id, bool isValid, string error)
    {
        if (isValid)
            RemoveError(id);
        else
            AddError(id, error);
        return isValid;
    }

    /// <summary>The first one.</summary>
    void UpdateError()
    {
        ErrorText.Text = _errors.Values.FirstOrDefault() ?? "";
        Tween.Complete(ErrorText.Object);
        if (_errors.Count > 0)
            _ = ErrorText.Object.PunchScale(new(ErrorPunch), ErrorSeconds).InRealTime();
        Draw();
    }

    void Draw()
    {
        bool isAlone = ServerChoice.IsOwn;
        PublishingCapText.Text = isAlone ? MFormat.Localize("PublishMap.Alone") : MFormat.Localize("MapPublishCapPerDay", GameCommon.MapPublishCapPerDay);
        FileButton.EnableRootGO(isAlone);
        PriceGroup.Active = !isAlone;
        PriceRangeText.Text = $"{GameCommon.MinMapPrice} - {GameCommon.MaxMapPrice}";
        TagsDrawer.Draw(Meta.Tags);
        NoTagsText.Object.Active = Meta.Tags.Count == 0;
        LanguageInfo language = Game.contentManager.GetLanguageInfo(Meta.Lang ?? "")!;
        LanguageButton.SetText(MFormat.LanguageName(language.LanguageCode));
        LanguageButton.SetIcon(language.Icon);
        ShowLength(DescriptionInput.Text);
    }

    void ShowLength(string description) => LengthText.Text = $"{description.Length}/{GameCommon.MaxDescriptionLength}";

    void Describe(string text)
    {
        if (!DescriptionIsValid(text) || text == (Meta.Description ?? ""))
            return;
        Meta.Description = text.Replace('\n', ' ');   // lists show one line
        Note();
    }

    void SetPrice(string text)
    {
        if (!int.TryParse(text, out int price))
            AddError("price", MFormat.Localize("PriceIncorrectFormat"));
        else if (PriceIsValid(price) && price != Meta.PublishingPrice)
        {
            Meta.PublishingPrice = price;
            Note();
        }
    }

    /// <summary>Saved at once: the window may close over it. What he hasn't saved in the editor stays unsaved.</summary>
    void Note()
    {
        Map.SaveMeta().Forget();
        Draw();
    }

    void TakePicture()
    {
        Hide();
        Game.LoadMapEditor(new() { MapId = Meta.FileId, IsForIcon = true }).Forget();
    }
}
