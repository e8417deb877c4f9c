namespace Engine;

/// <summary>Enumerates the rectangles of children that take part in the layout, without allocating.</summary>
readonly struct LayoutChildren(ObjectList children)
{
    public int Count
    {
        get
        {
            int count = 0;
            foreach (UiRect _ in this)
                count++;
            return count;
        }
    }

    public Enumerator GetEnumerator() => new(children);

    public struct Enumerator(ObjectList children)
    {
        int _index = -1;
        public readonly UiRect Current => children[_index].Rect!;

        public bool MoveNext()
        {
            while (++_index < children.Count)
                if (children[_index] is { Active: true, Rect.IgnoresLayout: false })
                    return true;
            return false;
        }
    }
}
