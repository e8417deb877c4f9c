using Mirevale.Data.AssetRefs;
using Mirevale.Hud;
using Mirevale.Hud.Tutorial;
using MessageButton = Mirevale.Ui.Screens.Dialogs.MessageScreenData.MessageButton;

namespace Mirevale.Ui.Screens.Dialogs;

/// <summary>The standard dialog for messages and questions.</summary>
public class MessageScreen : UIContainer<MessageScreenData>
{
    const int MaxButtonsPerRow = 2;   // more wouldn't fit in some languages

    static readonly EngineLogger _log = new("MessageScreen");

    public Label TitleText;
    public Label MessageText;
    public SceneObject ImagesContainer;
    public MButton CloseButton;
    public SceneObject ButtonsRoot;
    public Template ButtonTemplate;
    public Template ImageTemplate;

    public static UIContainer OK(string title, string message, Action? OnCloseEvent = null) => OK(title, message, [], OnCloseEvent, canCloseWithBackground: true);

    public static UIContainer OK(string title, string message, List<Sprite> images, Action? OnCloseEvent, bool canCloseWithBackground) => Open(new()
    {
        Title = title,
        Message = message,
        Images = images,
        Buttons = [CreateButton(MFormat.Localize("OK"), "button_grey")],
        CanCloseWithBackground = canCloseWithBackground,
        OnCloseEvent = OnCloseEvent,
    });

    /// <summary>Shows a message with an error sound, usually to explain why something isn't possible.</summary>
    public static void Warning(string title, string message, List<Sprite>? images = null, Action? OnCloseEvent = null, bool canCloseWithBackground = true)
    {
        UIMisc.Instance.PlayErrorSound();
        OK(title, message, images ?? [], OnCloseEvent, canCloseWithBackground);
    }

    public static void GreenButton(string title, string message, string buttonText, Action? OnCloseEvent, bool canCloseWithBackground) => Open(new()
    {
        Title = title,
        Message = message,
        Buttons = [CreateButton(buttonText, "button_yes")],
        CanCloseWithBackground = canCloseWithBackground,
        OnCloseEvent = OnCloseEvent,
    });

    public static void Error(string error) => Warning(MFormat.Localize("Dialog.Error.Title"), error);

    public static void Error(GameError error, params object[] args)
    {
        _log.Error($"MessageScreen:Error {error}");
        Warning(MFormat.Localize("title.error"), $"{MFormat.Localize("error.header", (int)error)}\n{MFormat.Localize($"error.{error}", args)}");
    }

    /// <summary>Shows a server's error message. Ignores responses without an error code.</summary>
    public static void ApiError(ApiResponseBase? response)
    {
        if (response is not ApiResponseBasic completion)
            return;
        _log.Error($"MessageScreen:ApiError {completion.Error}");
        Warning(MFormat.Localize("title.error"), $"Error #{(int)completion.Error} '{completion.Error}'\n{RichText.Escape(completion.Message)}");
    }

    /// <summary>Asks a yes/no question. Closing the dialog counts as no.</summary>
    public static UIContainer YesNo(string title, string message, Action<bool> callback)
    {
        bool result = false;
        return Open(new()
        {
            Title = title,
            Message = message,
            Buttons = [CreateButton(MFormat.Localize("NO"), "button_red", () => result = false), CreateButton(MFormat.Localize("YES"), "button_green", () => result = true, hasEnterKey: true)],
            CanCloseWithBackground = true,
            OnCloseEvent = () => callback(result),
        });
    }

    /// <summary>Asks the player to confirm something that can't be undone. Neither a key nor a double click can confirm it by accident.</summary>
    /// <param name="actionLabel">The confirm button's label, such as "Delete".</param>
    /// <param name="lostItemImages">Images of what the player would lose.</param>
    public static Task<bool> ConfirmDestructiveAction(string title, string message, string actionLabel, List<Sprite> lostItemImages, string icon = "delete")
    {
        var completion = new TaskCompletionSource<bool>();
        ConfirmDestructiveAction(title, message, actionLabel, lostItemImages, icon, isConfirmed => completion.TrySetResult(isConfirmed));
        return completion.Task;
    }

    /// <summary>Asks the player to confirm something that can't be undone, and returns the dialog.</summary>
    public static UIContainer ConfirmDestructiveAction(string title, string message, string actionLabel, List<Sprite> lostItemImages, string icon, Action<bool> callback)
    {
        bool isConfirmed = false;
        return Open(new()
        {
            Title = title,
            Message = message,
            Images = lostItemImages,
            ImageSize = lostItemImages.Count == 1 ? 200 : 80,
            Buttons = [CreateButton(MFormat.Localize("Button.Cancel"), "button_grey"), CreateDangerButton(actionLabel, icon, () => isConfirmed = true)],
            CanCloseWithBackground = true,
            OnCloseEvent = () => callback(isConfirmed),
        });
    }

    /// <summary>Asks whether to save or discard changes. Returns null if the player closes the dialog instead.</summary>
    public static Task<bool?> AskToSave(string title, string message)
    {
        bool? result = null;
        var completion = new TaskCompletionSource<bool?>();
        Open(new()
        {
            Title = title,
            Message = message,
            Buttons = [CreateDangerButton(MFormat.Localize("Dialog.Discard"), "delete", () => result = false), CreateButton(MFormat.Localize("Dialog.Save"), "button_green", () => result = true, hasEnterKey: true)],
            CanCloseWithBackground = true,
            OnCloseEvent = () => completion.TrySetResult(result),
        });
        return completion.Task;
    }

    /// <summary>Asks for confirmation. Clicking outside doesn't close the dialog.</summary>
    public static Task<bool> YesCancel(string title, string message, string? yesButtonText = null)
    {
        var completion = new TaskCompletionSource<bool>();
        Open(new()
        {
            Title = title,
            Message = message,
            Buttons =
            [
                CreateButton(MFormat.Localize("Button.Cancel"), "button_grey", () => completion.TrySetResult(false), hasEscapeKey: true),
                CreateButton(yesButtonText ?? MFormat.Localize("YES"), "button_green", () => completion.TrySetResult(true), hasEnterKey: true),
            ],
        });
        return completion.Task;
    }

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override bool CanCloseOnBackgroundClickCondition() => Data.ShowCloseButton || Data.CanCloseWithBackground;

    public override void OnShow()
    {
        TitleText.Text = Data.Title;
        MessageText.Text = Data.Message;
        bool hasHeader = TitleText.Object.Parent!.Active = Data.Title != "" || Data.ShowCloseButton;
        MessageText.Align = hasHeader ? TextAlign.Left : TextAlign.Center;
        ImagesContainer.Active = Data.Images is { Count: > 0 };
        foreach (Sprite image in Data.Images ?? [])
        {
            Image picture = ImageTemplate.Create<Image>(ImagesContainer);
            picture.Sprite = image;
            picture.Object.Get<LayoutSize>()!.Preferred = image.Size * (Data.ImageSize / Math.Max(image.Size.X, image.Size.Y));
        }
        CloseButton.EnableRootGO(Data.ShowCloseButton);
        ButtonsRoot.Active = Data.Buttons.Count > 0;
        if (Data.Buttons.Count > MaxButtonsPerRow)
            StackButtons();
        foreach ((int i, MessageButton button) in Data.Buttons.Index())
            AddButton(button, i);
        TextField.Focused?.EndEditing();   // otherwise, the text field would catch the keys meant for the buttons
    }

    public override void OnHide() => Data.OnCloseEvent?.Invoke();

    static UIContainer Open(MessageScreenData data) => ScreenManager.inst.Create(data)!;

    static MessageButton CreateButton(string text, string color, Action? onClick = null, bool hasEnterKey = false, bool hasEscapeKey = false) =>
        new() { Text = text, BackgroundColor = MAssets.GetColor(color), OnClick = onClick, HasEnterKey = hasEnterKey, HasEscapeKey = hasEscapeKey };

    /// <summary>Creates a red button for an answer that can't be undone.</summary>
    static MessageButton CreateDangerButton(string text, string icon, Action onClick)
    {
        MessageButton button = CreateButton(text, "button_red", onClick);
        (button.Icon, button.WaitsForInputRelease) = (Assets.Get<Sprite>("UI/icons#" + icon), true);
        return button;
    }

    void StackButtons()
    {
        ButtonsRoot.Get<Row>()!.Destroy();
        ButtonsRoot.Add(new Column { Spacing = 12 });
    }

    void AddButton(MessageButton data, int index)
    {
        var button = ButtonTemplate.Create<MessageScreenButton>(ButtonsRoot);
        button.Get<TutorialObjectTag>()!.Tag += index;
        button.BackgroundImage.Color = data.BackgroundColor;
        button.Text.Text = data.Text;
        button.Text.Color = Palette.TextColorOn(data.BackgroundColor, data.TextColor);
        button.Button.SetIcon(data.Icon);
        button.Button.Icon!.Color = Palette.IconColorOn(data.BackgroundColor);
        button.Button.OnClickEvent += () => OnClick(data);
        if (data.HasEnterKey || Data.Buttons.Count == 1)
            button.Button.WithKey(InputAction.Confirm);
        if (data.HasEnterKey || data.WaitsForInputRelease)
            Run(button.Button.DisableUntilInputReleased());
        if (data.HasEscapeKey)
            button.Button.WithKey(InputAction.Back);
    }

    void OnClick(MessageButton button)
    {
        button.OnClick?.Invoke();
        if (button.CloseOnClick)
            Hide();
    }

    [Screen(typeof(MessageScreenData))]
    static SceneObject Screen()
    {
        var screen = new MessageScreen
        {
            Layer = 2,
            HideOnBackgroundClick = true,
            OutlivesScene = true,   // the message may explain why the scene was closed, and callers may be waiting for the answer
            ButtonTemplate = Assets.Get<Template>("Prefabs/UI/DialogButton")!,
            ImageTemplate = new("Image", static () => UiKit.Picture(0).Object),
        };
        return UiKit.Dialog(screen,
            UiKit.Row((screen.TitleText = UiKit.Title()).Wrapped().Growing(), screen.CloseButton = UiKit.CloseButton()),
            screen.MessageText = UiKit.ScrollingBody(),
            screen.ImagesContainer = UiKit.CenteredRow(),
            screen.ButtonsRoot = UiKit.ButtonRow());
    }

    [Template("Prefabs/UI/DialogButton")]
    static SceneObject CreateButtonTemplate()
    {
        MButton button = UiKit.Button();
        button.Object.Add(new MessageScreenButton { Button = button, BackgroundImage = button.BackgroundImage!, Text = button.Text! });
        return button.Object.Tagged("MessageScreenButton_");
    }
}
