namespace Mirevale.Stick.Skins;

public class SkinValueSO : ValueSO<SkinInfo>;
