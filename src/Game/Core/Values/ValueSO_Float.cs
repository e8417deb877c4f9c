namespace Mirevale.Core.Values;

public class ValueSO_Float : ValueSO<float>;
