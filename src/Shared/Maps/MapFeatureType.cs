namespace Tolvar.Shared;

public enum MapFeatureType { None, Daily, Weekly, WeRecommend, PopularInYourRegion }
