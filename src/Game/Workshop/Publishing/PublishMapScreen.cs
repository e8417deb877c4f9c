using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Online.Profiles;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Workshop.Publishing;

/// <summary>Lets the player add a description, tags and a price to their map and publish it.</summary>
public partial class PublishMapScreen : UIContainer<PublishMapScreenData>
{
    const float ErrorPunchScale = 0.15f, ErrorPunchTime = 0.2f;

    public MButton CloseButton, PublishButton, FileButton, TakeIconButton, TagsButton, LanguageButton;
    public TextField DescriptionInput, PriceInput;
    public Label ErrorText, DescriptionLengthText, PriceRangeText, NoTagsText, InvitationText, PublishingCapText;
    public SceneObject PriceGroup;
    public MapPreviewDrawer Preview;
    public MapTagListDrawer TagsDrawer;
    public ProfileIconController CreatorIcon;
    public ProfileNameController CreatorName;

    readonly TextValidator_Relaxed _descriptionValidator = new();

    /// <summary>The error messages for the description and the price, by field name.</summary>
    readonly OrderedDictionary<string, string> _errors = [];

    bool _didPublish;

    MapController Map => Data.Map;
    MetaModel Meta => Map.Model.Meta;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        PublishButton.OnClickEvent += Publish;
        FileButton.OnClickEvent += () => MapFileExporter.Save(Map).Forget();
        TakeIconButton.OnClickEvent += TakeIcon;
        TagsButton.OnClickEvent += () => MapTagDialog.Open(Meta.Tags, SaveChanges);
        LanguageButton.OnClickEvent += () => ScreenUtils.ChooseLanguageScreen([Game.contentManager.GetLanguageInfo(Meta.Lang ?? "")!], 1, language =>
        {
            Meta.Lang = language!.LanguageCode;
            SaveChanges();
        });
        DescriptionInput.Changed += ShowDescriptionLength;
        DescriptionInput.EditingEnded += SetDescription;
        PriceInput.EditingEnded += SetPrice;
        PriceInput.SetWithoutNotify(Meta.PublishingPrice == 0 ? "" : $"{Meta.PublishingPrice}");
        CreatorIcon.Init(Network.ApiClient!.PlayerManager);
        CreatorName.Init(Network.ApiClient.PlayerManager);
        DescriptionIsValid(Meta.Description);
        PriceIsValid(Meta.PublishingPrice);
    }

    public override void OnShow()
    {
        bool hasIcon = Map.HasCustomIcon;
        TakeIconButton.EnableRootGO(!hasIcon);
        InvitationText.Text = MFormat.Localize(hasIcon ? "PublishMap.Ready" : "PublishMap.NoPicture");
        Preview.Draw(Map);
        DescriptionInput.SetWithoutNotify(Meta.Description ?? "");
        Draw();
    }

    public override void OnHide() => Data.OnHide?.Invoke(_didPublish);

    public bool DescriptionIsValid(string? description)
    {
        TextValidatorResult result = _descriptionValidator.Validate(description, new()
        {
            MinLength = GameCommon.MinDescriptionLength, MaxLength = GameCommon.MaxDescriptionLength, AllowEmptyString = true, NameOfTheThing = MFormat.Localize("MapDescription"),
        });
        return UpdateFieldError("description", result.Result == TextValidateResultType.Success, MFormat.TextValidationConstraint(result));
    }

    public bool PriceIsValid(int price) => UpdateFieldError("price", price is >= GameCommon.MinMapPrice and <= GameCommon.MaxMapPrice,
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

    bool UpdateFieldError(string id, bool isValid, string error)
    {
        if (isValid)
            RemoveError(id);
        else
            AddError(id, error);
        return isValid;
    }

    /// <summary>Shows the first error, if there is one.</summary>
    void UpdateError()
    {
        ErrorText.Text = _errors.Values.FirstOrDefault() ?? "";
        Tween.Complete(ErrorText.Object);
        if (_errors.Count > 0)
            _ = ErrorText.Object.PunchScale(new(ErrorPunchScale), ErrorPunchTime).InRealTime();
        Draw();
    }

    void Draw()
    {
        bool isOwnServer = ServerChoice.IsOwnServer;
        PublishingCapText.Text = isOwnServer ? MFormat.Localize("PublishMap.Alone") : MFormat.Localize("MapPublishCapPerDay", GameCommon.MapPublishCapPerDay);
        FileButton.EnableRootGO(isOwnServer);
        PriceGroup.Active = !isOwnServer;
        PriceRangeText.Text = $"{GameCommon.MinMapPrice} - {GameCommon.MaxMapPrice}";
        TagsDrawer.Draw(Meta.Tags);
        NoTagsText.Object.Active = Meta.Tags.Count == 0;
        LanguageInfo language = Game.contentManager.GetLanguageInfo(Meta.Lang ?? "")!;
        LanguageButton.SetText(MFormat.LanguageName(language.LanguageCode));
        LanguageButton.SetIcon(language.Icon);
        ShowDescriptionLength(DescriptionInput.Text);
    }

    void ShowDescriptionLength(string description) => DescriptionLengthText.Text = $"{description.Length}/{GameCommon.MaxDescriptionLength}";

    void SetDescription(string text)
    {
        if (!DescriptionIsValid(text) || text == (Meta.Description ?? ""))
            return;
        Meta.Description = text.Replace('\n', ' ');   // lists show the description on a single line
        SaveChanges();
    }

    void SetPrice(string text)
    {
        if (!int.TryParse(text, out int price))
            AddError("price", MFormat.Localize("PriceIncorrectFormat"));
        else if (PriceIsValid(price) && price != Meta.PublishingPrice)
        {
            Meta.PublishingPrice = price;
            SaveChanges();
        }
    }

    /// <summary>Saves the map's details immediately, in case the player closes the game. Unsaved changes from the editor aren't affected.</summary>
    void SaveChanges()
    {
        Map.SaveMeta().Forget();
        Draw();
    }

    void TakeIcon()
    {
        Hide();
        Game.LoadMapEditor(new() { MapId = Meta.FileId, IsForIcon = true }).Forget();
    }
}
