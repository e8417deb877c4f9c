using Mirevale.Stick.Skins;

namespace Mirevale.Unused;

public class SkinValueSO : ValueSO<SkinInfo>;
