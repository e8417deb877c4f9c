namespace Mirevale.Stick.Skins;

/// <summary>Draws one part of a skin.</summary>
public abstract class SkinPartController : Component;
