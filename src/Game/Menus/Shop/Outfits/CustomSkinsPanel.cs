using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop.Outfits;

/// <summary>Lists the player's own outfits, and lets them rename or delete the selected one.</summary>
public class CustomSkinsPanel : Component
{
    public VirtualList<CustomSkinController?> Cards;
    public SceneObject ActionsPanel;
    public MButton RenameSkinButton, RemoveSkinButton;

    /// <summary>Raised when the player clicks an outfit. Null stands for a new one.</summary>
    public event Action<CustomSkinController?>? OnSkinClick;

    /// <summary>The custom outfit the player is wearing, or null if it's a ready-made one.</summary>
    public static CustomSkinController? SelectedSkinController => SkinManager.inst.Skins.Find(static skin => skin.Model.Id == Game.Data.Player.SelectedCustomSkinId);

    public static CustomSkinModel? SelectedSkin => SelectedSkinController?.Model;

    public void Init()
    {
        RenameSkinButton.OnClickEvent += Rename;
        RemoveSkinButton.OnClickEvent += static () => Remove().Forget();
        this.Observe(SkinManager.inst.OnSkinsChanged, Draw);
    }

    public void Enable(bool enable)
    {
        Cards.View.Object.Active = enable;
        if (!enable)
            return;
        Draw();
        if (SelectedSkinController is { } skin)
            Cards.ScrollTo(SkinManager.inst.Skins.IndexOf(skin));
    }

    public void Draw() => Cards.Draw([.. SkinManager.inst.Skins, null]);

    public void EnableActionsPanel(bool enable)
    {
        ActionsPanel.Active = enable;
        RemoveSkinButton.EnableRootGO(SelectedSkin?.CanRemove == true);
    }

    /// <summary>Asks for a name and creates an outfit. Does nothing if the player closes the dialog.</summary>
    internal static void Create(Action<CustomSkinController> onCreated)
    {
        Game.Analytics.LogEvent("UI_Click_CustomSkin_Create");
        AskForName(GetUnusedName(), name =>
        {
            CustomSkinController skin = SkinManager.inst.CreateCustomSkin();
            skin.Model.Name = name;
            onCreated(skin);
        });
    }

    /// <summary>Returns a default name with a number that isn't taken.</summary>
    static string GetUnusedName()
    {
        int number = SkinManager.inst.Skins.Count + 1;
        while (SkinManager.inst.Skins.Exists(skin => skin.Model.Name == GetNumberedName()))
            number++;
        return GetNumberedName();

        string GetNumberedName() => $"{MFormat.Localize("NewCustomSkin.Name")} {number}";
    }

    static void Rename()
    {
        if (SelectedSkin is not { } skin)
            return;
        Game.Analytics.LogEvent("UI_Click_CustomSkin_Rename");
        AskForName(skin.Name, name =>
        {
            skin.Name = name;
            SkinManager.inst.NotifySkinsChanged();
        });
    }

    static async Task Remove()
    {
        if (SelectedSkinController is not { Model: { CanRemove: true } skin, PreviewTexture: var previewTexture })
            return;
        Game.Analytics.LogEvent("UI_Click_CustomSkin_Remove");
        string message = MFormat.Localize("Dialog.CustomSkin.Remove.Message", RichText.Escape(skin.Name));
        if (!await MessageScreen.ConfirmDestructiveAction(MFormat.Localize("Dialog.CustomSkin.Remove.Title"), message, MFormat.Localize("CustomSkin.Remove"), [new(previewTexture)]))
            return;
        SkinManager.inst.RemoveCustomSkin(skin.Id);
        UIMisc.Instance.PlayDeleteSound();
    }

    static void AskForName(string currentName, Action<string> onEntered) => ScreenManager.inst.Create(new EnterTextScreenData
    {
        TitleText = MFormat.Localize("SkinSaveScreen.Title"),
        DefaultValue = currentName,
        Validator = new TextValidator_Relaxed(),
        ValidationArgs = new() { MinLength = CustomSkinModel.MinNameLength, MaxLength = CustomSkinModel.MaxNameLength, NameOfTheThing = MFormat.Localize("SkinName") },
        ResultCallback = result => onEntered(result.Value!),
    });

    internal static CustomSkinsPanel Build()
    {
        var panel = new CustomSkinsPanel { RenameSkinButton = UiKit.Button("CustomSkin.Rename"), RemoveSkinButton = UiKit.Button("CustomSkin.Remove", Palette.Crimson, "delete") };
        panel.Cards = CustomSkinShopButton.CreateList(skin => panel.OnSkinClick?.Invoke(skin));
        panel.Cards.View.Object.Add(panel);
        panel.ActionsPanel = UiKit.Row(panel.RenameSkinButton, panel.RemoveSkinButton);
        panel.RenameSkinButton.Text!.Truncates = panel.RemoveSkinButton.Text!.Truncates = false;   // long outfit names wrap into two lines to make room
        return panel;
    }
}
