namespace Engine;

enum FilterKind { Low, Band, High }
