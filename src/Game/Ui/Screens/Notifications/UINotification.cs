using Korvo.Audio;

namespace Mirevale.Ui.Screens.Notifications;

/// <summary>A short message that appears with a sound.</summary>
public class UINotification : Component
{
    public const float Height = 64;

    public UiRect RootT;
    public UiGroup CanvasGroup;
    public Label Text;
    public AudioInfoSO? SpawnSoundInfo;

    protected override void OnEnabled() => AudioManager.InstanceIfExist?.Play2D(SpawnSoundInfo);
}
