using Mirevale.LevelObjects.Buildings;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Building;

public class MO_Beam : MapObject
{
    public Beam Beam;

    protected override void OnTransformDataChange(TransformData before, TransformData after) => Beam.Refresh();
}
