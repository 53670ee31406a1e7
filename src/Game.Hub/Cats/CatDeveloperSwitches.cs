namespace Davo3VScene;

/// <summary>
/// Switches for developers who look for what costs time. A method with one more "1" at the end of its name undoes the one without it.
/// </summary>
public static class CatDeveloperSwitches
{
    extension(CatCyc3D director)
    {
        /// <summary>Hides the cats.</summary>
        public void test1() => ForAll(director, cat => cat.Object.ActiveSelf = false);

        public void test11() => ForAll(director, cat => cat.Object.ActiveSelf = true);

        /// <summary>Hides their clothes.</summary>
        public void test2() => ForAll(director, cat => cat.Poses.CatCloth?.ActiveSelf = false);

        public void test21() => ForAll(director, cat => cat.Poses.CatCloth?.ActiveSelf = true);

        /// <summary>Lets the cats' director decide ten times less often.</summary>
        public void test4() => director.catTimeRunR = 10;

        public void test41() => director.catTimeRunR = 1;

        /// <summary>Stops all decisions, and what the cats are waiting for.</summary>
        public void test5()
        {
            director.catTimeRunR = 100000;
            ForAll(director, cat => cat.StopRoutines());
        }

        public void test51() => director.test41();
    }

    private static void ForAll(CatCyc3D director, Action<YardCat3D> change) => director.Cats.ToList().ForEach(change);
}
