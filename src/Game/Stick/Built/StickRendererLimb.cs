namespace Mirevale.Stick.Built;

public class StickRendererLimb : BuiltLimb;
