using Mirevale.Gameplay.Statistics;

namespace Mirevale.Economy.Requirements;

public class Requirement_TrickStat : Requirement_TypedStat<TrickType>;
