namespace Mirevale.Unused.Numbers;

/// <summary>Sorts part of an array in place. Only stable for up to 16 elements.</summary>
public static class FastSort
{
    const int MaxInsertionSortLength = 16;

    /// <summary>Sorts all elements from <paramref name="low"/> to <paramref name="high"/>, both inclusive.</summary>
    public static void Sort<T>(T[] a, int low, int high, Comparison<T> compare)
    {
        while (high - low + 1 > MaxInsertionSortLength)
        {
            Swap(a, MedianOfThree(a, low, high, compare), high);
            (int lt, int gt) = ThreeWayPartition(a, low, high, compare);
            Sort(a, low, lt - 1, compare);
            low = gt + 1;
        }
        InsertionSort(a, low, high, compare);
    }

    static void InsertionSort<T>(T[] a, int low, int high, Comparison<T> compare)
    {
        for (int next = low + 1; next <= high; next++)
        {
            T key = a[next];
            int index = next;
            for (; index > low && compare(a[index - 1], key) > 0; index--)
                a[index] = a[index - 1];
            a[index] = key;
        }
    }

    static int MedianOfThree<T>(T[] a, int low, int high, Comparison<T> compare)
    {
        int mid = low + (high - low) / 2;
        if (compare(a[low], a[mid]) > 0)
            Swap(a, low, mid);
        if (compare(a[low], a[high]) > 0)
            Swap(a, low, high);
        if (compare(a[mid], a[high]) > 0)
            Swap(a, mid, high);
        return mid;
    }

    /// <summary>Groups all elements that equal the pivot, which is at <paramref name="high"/>, and returns the first and last index of this group.</summary>
    static (int Lt, int Gt) ThreeWayPartition<T>(T[] a, int low, int high, Comparison<T> compare)
    {
        T pivot = a[high];
        int lt = low, gt = high;
        for (int i = low; i <= gt;)
        {
            int order = compare(a[i], pivot);
            if (order < 0)
                Swap(a, i++, lt++);
            else if (order > 0)
                Swap(a, i, gt--);
            else
                i++;
        }
        return (lt, gt);
    }

    static void Swap<T>(T[] a, int i, int j) => (a[i], a[j]) = (a[j], a[i]);
}
