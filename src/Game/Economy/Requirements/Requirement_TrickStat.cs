using Mirevale.Gameplay.Tricks;

namespace Mirevale.Economy.Requirements;

public class Requirement_TrickStat : Requirement_TypedStat<TrickType>;
