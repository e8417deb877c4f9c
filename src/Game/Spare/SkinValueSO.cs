using Mirevale.Stick.Skins;

namespace Mirevale.Spare;

public class SkinValueSO : ValueSO<SkinInfo>;
