namespace Mirevale.Ui.Media.Loading;

public record ImageLoadArgs(ImageData Data);
