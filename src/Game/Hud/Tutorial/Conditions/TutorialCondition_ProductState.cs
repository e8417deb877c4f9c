using Mirevale.Economy.Store;

namespace Mirevale.Hud.Tutorial.Conditions;

public class TutorialCondition_ProductState : TutorialCondition
{
    public string ProductId = "";
    public ShopProductState TargetState;

    public override bool Evaluate() => Game.DataController.GetProductData(ProductId)?.State == TargetState;
}
