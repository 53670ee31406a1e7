namespace Gloabal;

/// <summary>What a member of staff adds to the rest of the cafe.</summary>
public enum WaiterTag
{
    None = 0,

    // The six values of coffee, then those of cats; those of sweets stand at the end.
    Add_Food_Tag1 = 1,
    Add_Food_Tag2 = 2,
    Add_Food_Tag3 = 3,
    Add_Food_Tag4 = 4,
    Add_Food_Tag5 = 5,
    Add_Food_Tag6 = 6,
    Add_Cat_Tag1 = 7,
    Add_Cat_Tag2 = 8,
    Add_Cat_Tag3 = 9,
    Add_Cat_Tag4 = 10,
    Add_Cat_Tag5 = 11,
    Add_Cat_Tag6 = 12,

    // What dishes sell for, by the type in their row: coffee, doughnuts, cupcakes, ice cream, milk tea and pudding.
    Add_Food_Price1 = 13,
    Add_Food_Price2 = 14,
    Add_Food_Price3 = 15,
    Add_Food_Price4 = 16,
    Add_Food_Price5 = 17,
    Add_Food_Price6 = 18,

    Add_AllFood_Price = 19,
    Add_Waiter_Score = 20,
    Add_AllFood_Tag = 21,
    Add_AllCat_Tag = 22,
    Add_Heart_Output = 23,
    Add_Income_Output = 24,
    Add_SmallDriedFish_Output = 25,
    Add_Fish_Output = 26,
    Add_Plant_Output = 27,

    Add_Sweet_Tag1 = 28,
    Add_Sweet_Tag2 = 29,
    Add_Sweet_Tag3 = 30,
    Add_Sweet_Tag4 = 31,
    Add_Sweet_Tag5 = 32,
    Add_Sweet_Tag6 = 33,
}
