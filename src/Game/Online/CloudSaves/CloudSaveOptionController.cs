using Mirevale.Data.Saving;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Menus.Preview;
using Mirevale.Progression.Levels;

namespace Mirevale.Online.CloudSaves;

/// <summary>A card for a save, showing the player's figure and progress.</summary>
public class CloudSaveOptionController : Component
{
    const int PictureWidth = 1200, PictureHeight = 640;   // pixels, enough for any window

    const float FigureSpacing = 100,   // metres; large enough that each camera sees only one figure
        BottomMargin = 0.3f,   // metres below the figure
        TopMargin = 0.2f;   // metres above the figure

    public MButton Button;
    public Label Title;
    public Label SaveTimeText;
    public Label StarsText;
    public Label ProgressText;
    public Image IconImage;
    public Image StickImage;
    public SceneObject SelectedGroup;

    StickPreview? _figure;
    RenderTexture? _picture;

    public event Action? OnClickEvent;

    public void Init(CloudSaveOption option)
    {
        CloudSaveOptionInfo info = Game.contentManager.CloudSaveOptionsInfos.Find(info => info.Id == option.Id)!;
        Title.Text = MFormat.Localize($"CloudSave.Option.{option.Id}");
        IconImage.Sprite = info.Icon;
        SaveTimeText.Text = info.DrawDate ? MFormat.FormatCalendarDateAndTime(option.SaveTime.ToLocalTime()) : "";
        StarsText.Text = MFormat.StarRating(LevelManager.CountStars(option.Data.Gameplay));
        IEnumerable<Currency> currencies = option.Data.Inventory.Currencies.Where(static currency => currency.Type != CurrencyType.Coins)
            .Append(EconomyManager.Inst.Get(CurrencyType.Coins));   // coins are stored on the server, so they're the same for every save
        ProgressText.Text = string.Join(' ', currencies.Where(static currency => currency.Amount > 0).Select(MFormat.CurrencyStr));
        DrawStick(option.Data);
        Button.OnClickEvent += () => OnClickEvent?.Invoke();
        SetSelected(false);
    }

    public void SetSelected(bool selected) => SelectedGroup.Active = selected;

    protected override void OnDestroyed()
    {
        _figure?.Object.Destroy();
        _picture?.Dispose();
    }

    void DrawStick(DataContainer_Game save)
    {
        _figure = StickPreviewManager.Inst.Create("image");
        _figure.Object.Position = new(Object.SiblingIndex * FigureSpacing, 0);
        _figure.Enable(true);
        _figure.DrawSkin(save.Player.EquipedSkin);
        string weapon = GetSelectedProduct(save, "shopgroup.Weapon") ?? "weapon.None", gadget = GetSelectedProduct(save, "shopgroup.Gadget") ?? "gadget.None";
        ProductVariantType variant = save.Inventory.Products.Find(product => product.ProductId == weapon)?.Variant ?? default;
        if (Game.contentManager.WeaponInfos.Find(info => info.ProductId == weapon) is { } found)
            _figure.DrawWeapon(found, variant, playRunIdle: true);
        _figure.DrawGadget(Game.contentManager.GadgetInfos.Find(info => info.ProductId == gadget));
        _figure.SetPreviewMode(PreviewMode.Weapon);
        Box bounds = _figure.GetTargetBounds();
        _figure.ScreenshotCamera!.Size = (bounds.Size.Y + BottomMargin + TopMargin) / 2;
        _figure.ScreenshotCamera.Object.LocalPosition = new(bounds.Center.X, _figure.ScreenshotCamera.Size - BottomMargin);
        StickImage.Texture = _figure.ScreenshotCamera.Target = _picture = new(PictureWidth, PictureHeight);
        _figure.ScreenshotCamera.Enabled = true;
    }

    static string? GetSelectedProduct(DataContainer_Game save, string group) => save.Inventory.ShopGroups.Find(found => found.GroupId == group)?.SelectedProductIds.FirstOrDefault();

    internal static SceneObject Build()
    {
        var option = new CloudSaveOptionController
        {
            Title = UiKit.Heading(),
            SaveTimeText = UiKit.Caption(),
            StarsText = UiKit.Heading(),
            ProgressText = UiKit.Heading(),
            IconImage = UiKit.Picture(44),
            StickImage = UiKit.CoverImage(),
            SelectedGroup = UiKit.SelectionHighlight(),
        };
        option.Button = UiKit.CardButton(option, option.SelectedGroup,
            UiKit.Row(option.IconImage, UiKit.Column(option.Title, option.SaveTimeText).Growing()), option.StickImage, UiKit.CenteredRow(option.StarsText, option.ProgressText)).Growing();
        return option.Button.Object;
    }
}
