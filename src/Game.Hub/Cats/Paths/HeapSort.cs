/// <summary>A cell that a search has reached.</summary>
/// <param name="G1">The cost of the way here.</param>
/// <param name="H">The estimate of the rest.</param>
public sealed record OpenlistNode(Grid Grid, int G1, int H, OpenlistNode? Parent)
{
    public int F1 => G1 + H;

    public int CurrentX { get; init; }

    public int CurrentY { get; init; }
}

/// <summary>A heap with the cheapest node on top. Its order among equals is fixed, so that a search always finds the same way.</summary>
[PublicAPI]
public sealed class HeapSort(int size)
{
    private readonly OpenlistNode[] array = new OpenlistNode[size];
    private int currentIndex;

    public OpenlistNode[] getList() => array;

    public int getSize() => currentIndex;

    public void insertSort(OpenlistNode node)
    {
        array[currentIndex] = node;
        tickedUp(currentIndex++);
    }

    public OpenlistNode getMin()
    {
        var least = array[0];
        array[0] = array[--currentIndex];
        trickleDown(0);
        return least;
    }

    public void tickedUp(int index)
    {
        var node = array[index];
        for (; index > 0 && node.F1 < array[(index - 1) / 2].F1; index = (index - 1) / 2)
            array[index] = array[(index - 1) / 2];

        array[index] = node;
    }

    public void trickleDown(int index)
    {
        var node = array[index];
        while (index < currentIndex / 2)
        {
            int child = (2 * index) + 1;
            if (child + 1 < currentIndex && array[child + 1].F1 < array[child].F1)
                child++;
            if (array[child].F1 >= node.F1)
                break;

            array[index] = array[child];
            index = child;
        }

        array[index] = node;
    }
}
