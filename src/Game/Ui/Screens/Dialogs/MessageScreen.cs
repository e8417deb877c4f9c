using Mirevale.Data.AssetRefs;
using Mirevale.Hud;
using Mirevale.Hud.Tutorial;
using MessageButton = Mirevale.Ui.Screens.Dialogs.MessageScreenData.MessageButton;

namespace Mirevale.Ui.Screens.Dialogs;

/// <summary>The one dialog of the game, for whatever has to be said or asked.</summary>
public class MessageScreen : UIContainer<MessageScreenData>
{
    /// <summary>Longer languages need the room.</summary>
    const int MaxButtonsPerRow = 2;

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
        Buttons = [Button(MFormat.Localize("OK"), "button_grey")],
        CanCloseWithBackground = canCloseWithBackground,
        OnCloseEvent = OnCloseEvent,
    });

    /// <summary>Says why something can't be done.</summary>
    public static void Refuse(string title, string message, List<Sprite>? images = null, Action? OnCloseEvent = null, bool canCloseWithBackground = true)
    {
        UIMisc.Instance.PlayErrorSound();
        OK(title, message, images ?? [], OnCloseEvent, canCloseWithBackground);
    }

    public static void GreenButton(string title, string message, string buttonText, Action? OnCloseEvent, bool canCloseWithBackground) => Open(new()
    {
        Title = title,
        Message = message,
        Buttons = [Button(buttonText, "button_yes")],
        CanCloseWithBackground = canCloseWithBackground,
        OnCloseEvent = OnCloseEvent,
    });

    public static void Error(string error) => Refuse(MFormat.Localize("Dialog.Error.Title"), error);

    public static void Error(GameError error, params object[] args)
    {
        _log.Error($"MessageScreen:Error {error}");
        Refuse(MFormat.Localize("title.error"), $"{MFormat.Localize("error.header", (int)error)}\n{MFormat.Localize($"error.{error}", args)}");
    }

    /// <summary>Answers without an error code are passed over.</summary>
    public static void ApiError(ApiResponseBase? response)
    {
        if (response is not ApiResponseBasic answer)
            return;
        _log.Error($"MessageScreen:ApiError {answer.Error}");
        Refuse(MFormat.Localize("title.error"), $"Error #{(int)answer.Error} '{answer.Error}'\n{RichText.Escape(answer.Message)}");
    }

    /// <summary>Reports once: true only if YES was clicked.</summary>
    public static UIContainer YesNo(string title, string message, Action<bool> callback)
    {
        bool result = false;
        return Open(new()
        {
            Title = title,
            Message = message,
            Buttons = [Button(MFormat.Localize("NO"), "button_red", () => result = false), Button(MFormat.Localize("YES"), "button_green", () => result = true, hasEnterKey: true)],
            CanCloseWithBackground = true,
            OnCloseEvent = () => callback(result),
        });
    }

    /// <summary>Asks before something is lost for good. No key confirms it, and neither does a double click.</summary>
    /// <param name="actionLabel">What the player is about to do, such as "Delete".</param>
    /// <param name="lostItems">Pictures of what is at stake.</param>
    public static Task<bool> ConfirmLoss(string title, string message, string actionLabel, List<Sprite> lostItems, string icon = "delete")
    {
        bool isConfirmed = false;
        var answer = new TaskCompletionSource<bool>();
        Open(new()
        {
            Title = title,
            Message = message,
            Images = lostItems,
            ImageSize = lostItems.Count == 1 ? 200 : 80,
            Buttons = [Button(MFormat.Localize("Button.Cancel"), "button_grey"), DangerButton(actionLabel, icon, () => isConfirmed = true)],
            CanCloseWithBackground = true,
            OnCloseEvent = () => answer.TrySetResult(isConfirmed),
        });
        return answer.Task;
    }

    /// <summary>Asks whether to save changes or to discard them. Null if the player closes the dialog without an answer.</summary>
    public static Task<bool?> AskToSave(string title, string message)
    {
        bool? result = null;
        var answer = new TaskCompletionSource<bool?>();
        Open(new()
        {
            Title = title,
            Message = message,
            Buttons = [DangerButton(MFormat.Localize("Dialog.Discard"), "delete", () => result = false), Button(MFormat.Localize("Dialog.Save"), "button_green", () => result = true, hasEnterKey: true)],
            CanCloseWithBackground = true,
            OnCloseEvent = () => answer.TrySetResult(result),
        });
        return answer.Task;
    }

    /// <summary>Only its two buttons close it.</summary>
    public static Task<bool> YesCancel(string title, string message, string? yesButtonText = null)
    {
        var answer = new TaskCompletionSource<bool>();
        Open(new()
        {
            Title = title,
            Message = message,
            Buttons =
            [
                Button(MFormat.Localize("Button.Cancel"), "button_grey", () => answer.TrySetResult(false), hasEscapeKey: true),
                Button(yesButtonText ?? MFormat.Localize("YES"), "button_green", () => answer.TrySetResult(true), hasEnterKey: true),
            ],
        });
        return answer.Task;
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
        TextField.Focused?.End();   // it would get the keys that are meant for the buttons
    }

    public override void OnHide() => Data.OnCloseEvent?.Invoke();

    static UIContainer Open(MessageScreenData data) => ScreenManager.inst.Create(data)!;

    static MessageButton Button(string text, string color, Action? onClick = null, bool hasEnterKey = false, bool hasEscapeKey = false) =>
        new() { Text = text, BackgroundColor = MAssets.GetColor(color), OnClick = onClick, HasEnter = hasEnterKey, HasEscape = hasEscapeKey };

    /// <summary>For every answer that destroys something.</summary>
    static MessageButton DangerButton(string text, string icon, Action onClick)
    {
        MessageButton button = Button(text, "button_red", onClick);
        (button.Icon, button.IsHeldBack) = (Assets.Get<Sprite>("UI/icons#" + icon), true);
        return button;
    }

    void StackButtons()
    {
        ButtonsRoot.Get<Row>()!.Destroy();
        ButtonsRoot.Add(new Column { Spacing = 12 });
    }

    void AddButton(MessageButton data, int number)
    {
        var button = ButtonTemplate.Create<MessageScreenButton>(ButtonsRoot);
        button.Get<TutorialObjectTag>()!.Tag += number;
        button.BackgroundImage.Color = data.BackgroundColor;
        button.Text.Text = data.Text;
        button.Text.Color = Palette.TextColorOn(data.BackgroundColor, data.TextColor);
        button.Button.SetIcon(data.Icon);
        button.Button.Icon!.Color = Palette.IconColorOn(data.BackgroundColor);
        button.Button.OnClickEvent += () => OnClick(data);
        if (data.HasEnter || Data.Buttons.Count == 1)
            button.Button.WithKey(InputAction.Confirm);
        if (data.HasEnter || data.IsHeldBack)
            Run(button.Button.DisableUntilInputReleased());
        if (data.HasEscape)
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
            OutlivesScene = true,   // it may say why the scene was left, and someone may wait for its answer
            ButtonTemplate = Assets.Get<Template>("Prefabs/UI/DialogButton")!,
            ImageTemplate = new("Image", static () => UiKit.Picture(0).Object),
        };
        return UiKit.Dialog(screen,
            UiKit.Row((screen.TitleText = UiKit.Title()).Wrapped().Growing(), screen.CloseButton = UiKit.CloseButton()),
            screen.MessageText = UiKit.LongBody(),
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
