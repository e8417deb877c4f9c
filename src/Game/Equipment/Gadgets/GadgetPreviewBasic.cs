namespace Mirevale.Equipment.Gadgets;

/// <summary>A gadget preview made of several pieces, each attached to a limb.</summary>
public class GadgetPreviewBasic : GadgetPreview
{
    public PreviewObject[] Objects;

    /// <summary>Attaches the gadget's pieces to the limbs' sprites, which face the same way on the skeleton and the ragdoll.</summary>
    public override void SetModel(ISLimbsHolder body)
    {
        foreach (PreviewObject piece in Objects)
            piece.Object.SetParent(body.GetLimb(piece.TargetLimbName)!.GetGraphics().Object, keepWorldTransform: false);
    }

    public override void Show(bool show)
    {
        foreach (PreviewObject piece in Objects)
            piece.Object.Active = show;
    }

    public override void Dispose()
    {
        foreach (PreviewObject piece in Objects)
            piece.Object.Destroy();
        base.Dispose();
    }
}
