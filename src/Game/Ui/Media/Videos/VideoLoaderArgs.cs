namespace Mirevale.Ui.Media.Videos;

public record VideoLoaderArgs(string Url, AspectMode Aspect = AspectMode.Inside);
