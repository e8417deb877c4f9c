using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop.Outfits;

/// <summary>The outfits that the player made, and what can be done with the chosen one.</summary>
public class CustomSkinsPanel : Component
{
    public LongList<CustomSkinController?> Cards;
    public SceneObject ActionsPanel;
    public MButton RenameSkinButton, RemoveSkinButton;

    /// <summary>Gives null for a new one.</summary>
    public event Action<CustomSkinController?>? OnSkinClick;

    /// <summary>The one that he wears; null if that is a ready one.</summary>
    public static CustomSkinController? SelectedSkinController => SkinManager.inst.Skins.Find(static skin => skin.Model.Id == Game.Data.Player.SelectedCustomSkinId);

    public static CustomSkinModel? SelectedSkin => SelectedSkinController?.Model;

    public void Init()
    {
        RenameSkinButton.OnClickEvent += Rename;
        RemoveSkinButton.OnClickEvent += static () => Remove().Forget();
        this.Follow(SkinManager.inst.OnSkinsChanged, Draw);
    }

    public void Enable(bool enable)
    {
        Cards.View.Object.Active = enable;
        if (!enable)
            return;
        Draw();
        if (SelectedSkinController is { } skin)
            Cards.Reveal(SkinManager.inst.Skins.IndexOf(skin));
    }

    public void Draw() => Cards.Draw([.. SkinManager.inst.Skins, null]);

    public void EnableActionsPanel(bool enable)
    {
        ActionsPanel.Active = enable;
        RemoveSkinButton.EnableRootGO(SelectedSkin?.CanRemove == true);
    }

    /// <summary>He names it first. Who closes the dialog gets none.</summary>
    internal static void Create(Action<CustomSkinController> whenMade)
    {
        Game.Analytics.LogEvent("UI_Click_CustomSkin_Create");
        AskForName(NewName(), name =>
        {
            CustomSkinController skin = SkinManager.inst.CreateCustomSkin();
            skin.Model.Name = name;
            whenMade(skin);
        });
    }

    /// <summary>With a number that none of his others has.</summary>
    static string NewName()
    {
        int number = SkinManager.inst.Skins.Count + 1;
        while (SkinManager.inst.Skins.Exists(skin => skin.Model.Name == Numbered()))
            number++;
        return Numbered();

        string Numbered() => $"{MFormat.Localize("NewCustomSkin.Name")} {number}";
    }

    static void Rename()
    {
        if (SelectedSkin is not { } skin)
            return;
        Game.Analytics.LogEvent("UI_Click_CustomSkin_Rename");
        AskForName(skin.Name, name =>
        {
            skin.Name = name;
            SkinManager.inst.TellChanged();
        });
    }

    static async Task Remove()
    {
        if (SelectedSkinController is not { Model: { CanRemove: true } skin, PreviewTexture: var picture })
            return;
        Game.Analytics.LogEvent("UI_Click_CustomSkin_Remove");
        string message = MFormat.Localize("Dialog.CustomSkin.Remove.Message", RichText.Escape(skin.Name));
        if (!await MessageScreen.ConfirmLoss(MFormat.Localize("Dialog.CustomSkin.Remove.Title"), message, MFormat.Localize("CustomSkin.Remove"), [new(picture)]))
            return;
        SkinManager.inst.RemoveCustomSkin(skin.Id);
        UIMisc.Instance.PlayDeleteSound();
    }

    static void AskForName(string now, Action<string> write) => ScreenManager.inst.Create(new EnterTextScreenData
    {
        TitleText = MFormat.Localize("SkinSaveScreen.Title"),
        DefaultValue = now,
        Validator = new TextValidator_Relaxed(),
        ValidationArgs = new() { MinLength = CustomSkinModel.MinNameLength, MaxLength = CustomSkinModel.MaxNameLength, NameOfTheThing = MFormat.Localize("SkinName") },
        ResultCallback = result => write(result.Value!),
    });

    internal static CustomSkinsPanel Build()
    {
        var panel = new CustomSkinsPanel { RenameSkinButton = Make.Button("CustomSkin.Rename"), RemoveSkinButton = Make.Button("CustomSkin.Remove", Paint.Crimson, "delete") };
        panel.Cards = CustomSkinShopButton.List(skin => panel.OnSkinClick?.Invoke(skin));
        panel.Cards.View.Object.Add(panel);
        panel.ActionsPanel = Make.Row(panel.RenameSkinButton, panel.RemoveSkinButton);
        panel.RenameSkinButton.Text!.Truncates = panel.RemoveSkinButton.Text!.Truncates = false;   // a long name makes room, in two lines
        return panel;
    }
}
