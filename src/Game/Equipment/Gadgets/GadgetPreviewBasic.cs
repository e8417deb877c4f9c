namespace Mirevale.Equipment.Gadgets;

/// <summary>Made of pieces that each hang on a limb.</summary>
public class GadgetPreviewBasic : GadgetPreview
{
    public PreviewObject[] Objects;

    /// <summary>Pictures of limbs face right and stand upright on either body, and turn round with it: so do the pieces.</summary>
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
