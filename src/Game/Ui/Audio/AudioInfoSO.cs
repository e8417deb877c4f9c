namespace Mirevale.Ui.Audio;

public class AudioInfoSO : DataAsset;
