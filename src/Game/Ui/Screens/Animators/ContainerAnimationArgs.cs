namespace Mirevale.Ui.Screens.Animators;

public record ContainerAnimationArgs(bool Instant, Action? Callback);
